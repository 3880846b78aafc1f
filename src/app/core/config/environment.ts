import { AppConfig } from './app-config';

const { production, mockProBuild, localhost, disableNetWork, enableLocalData } = AppConfig;

/** The switches that tell a test build from the product. */
export const Environment = { production, mockProBuild, localhost, disableNetWork, enableLocalData };

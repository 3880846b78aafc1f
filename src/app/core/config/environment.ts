import { AppConfig } from './app-config';

const { production, mockProBuild, localhost, disableNetWork, enableLocalData } = AppConfig;

/** The settings in which a test build differs from a released one. */
export const Environment = { production, mockProBuild, localhost, disableNetWork, enableLocalData };

import { worldPart } from './world';

/** The password of every railway account here. */
export const RAILWAY_PASSWORD = 'rail2026';

export interface RailwayAccount {
  Name: string;
  /** The password. */
  Number: string;
  IsIdentity: boolean;
}

/** By the user's account id. Lin's and Zhou's are verified; the others have none. */
export const railwayAccounts = worldPart(
  () =>
    new Map<string, RailwayAccount>([
      ['1001', { Name: 'linzhiyuan', Number: RAILWAY_PASSWORD, IsIdentity: true }],
      ['1002', { Name: 'zhoumingyi', Number: RAILWAY_PASSWORD, IsIdentity: true }],
    ]),
);

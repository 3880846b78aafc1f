export interface RailwayLogin {
  name: string;
  password: string;
}

/** The user's account with the railway's ticketing service. */
export interface AccountNumber12306 {
  Name?: string;
  /** The password. It is only kept in memory: never log or store it, or an object that contains it. */
  Number?: string;
  /** The railway has verified the account. */
  IsIdentity?: boolean;
}

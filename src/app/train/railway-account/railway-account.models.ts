export interface RailwayLogin {
  name: string;
  password: string;
}

/** The user's account with the railway's ticketing service. */
export interface AccountNumber12306 {
  Name?: string;
  /** The password. It stays in memory: never log or store it, nor a record that holds it. */
  Number?: string;
  /** The railway has verified the account. */
  IsIdentity?: boolean;
}

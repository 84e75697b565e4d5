export interface KelvraCredentials {
  accessKeyId: string;
  secretAccessKey: string;
  sessionToken?: string;
  expiration?: Date;
}

/** A function is asked for every signature. */
export type CredentialsSource = KelvraCredentials | (() => Promise<KelvraCredentials>);

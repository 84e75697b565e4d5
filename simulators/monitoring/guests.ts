import { randomUUID } from 'node:crypto';
import type { MonitoredHost } from '#src/model/build-settings';
import deployment from '../../deployments/local';
import { createToken } from '../common/sessions';
import { hour } from '../common/times';

export interface IssuedCredentials {
  accessKeyId: string;
  secret: string;
  sessionToken: string;
  expiresAt: number;
  /** The only monitor that these credentials may report to. */
  appMonitorId: string;
}

/** The nameless visitors of the monitored hosts, and what has been issued to them. */
export function createGuests(now: () => number) {
  const identities = new Map<string, MonitoredHost>();
  const openIdTokens = new Map<string, MonitoredHost>();
  const credentials = new Map<string, IssuedCredentials>();

  return {
    identities,
    openIdTokens,
    credentials,
    credentialLifetime: hour,

    /** A new identity; none from a pool that doesn't exist. */
    admit(poolId: unknown): string | undefined {
      const host = Object.values(deployment.monitoring.hosts).find(
        (known) => known.identityPoolId === poolId,
      );
      if (!host) return undefined;
      const identityId = `${deployment.monitoring.region}:${randomUUID()}`;
      identities.set(identityId, host);
      return identityId;
    },

    vouchFor(host: MonitoredHost): string {
      const token = createToken();
      openIdTokens.set(token, host);
      return token;
    },

    issueCredentials({ appMonitorId }: MonitoredHost): IssuedCredentials {
      const issued = {
        accessKeyId: createToken(),
        secret: createToken(),
        // With the characters that an address must escape.
        sessionToken: `${createToken()}+/==`,
        expiresAt: now() + this.credentialLifetime,
        appMonitorId,
      };
      credentials.set(issued.accessKeyId, issued);
      return issued;
    },
  };
}

export type Guests = ReturnType<typeof createGuests>;

import { randomBytes } from 'node:crypto';
import type { SampleProject } from './sample-projects';
import { minute } from './times';

export interface Session {
  project: SampleProject;
  userName: string;
}

interface Token {
  session: Session;
  issuedAt: number;
  /** The token that has taken its place. */
  successor?: string;
}

const renewAfter = 10 * minute;
const lifetime = 12 * 60 * minute;

export function createToken(): string {
  return randomBytes(24).toString('base64url');
}

/** Who is signed in, by session token. */
export function createSessions(now: () => number) {
  const tokens = new Map<string, Token>();

  const issue = (session: Session) => {
    const token = createToken();
    tokens.set(token, { session, issuedAt: now() });
    return token;
  };

  return {
    open: issue,

    find(token: string): Session | undefined {
      const known = tokens.get(token);
      return known && now() < known.issuedAt + lifetime ? known.session : undefined;
    },

    /**
     * The token to go on with. The old one stays good to the end of its own time: other windows of the same
     * browser may still use it.
     */
    renew(token: string): string {
      const known = tokens.get(token);
      if (!known || now() < known.issuedAt + renewAfter) return token;
      known.successor ??= issue(known.session);
      return known.successor;
    },

    /** Ends the session, whichever of its tokens is shown. */
    revoke(token: string): void {
      const session = tokens.get(token)?.session;
      for (const [other, known] of tokens) if (known.session === session) tokens.delete(other);
    },
  };
}

export type Sessions = ReturnType<typeof createSessions>;

/*
 * Keeps the running sign-ins in memory, from the request that starts one until a session can be
 * opened for it. An attempt begins with two tokens, is found by its state when the portal is
 * visited and by its CSRF token when it is finished. Between the two, the portal writes its answer
 * onto the same object, so lookups must hand out the stored attempt and not a copy.
 */
import type { ServiceRequest } from '#src/model/wire-operations';
import type { SampleProject } from '../common/sample-projects';
import { demand } from '../common/service-error';
import { createToken } from '../common/sessions';
import { minute } from '../common/times';

export interface SignInAttempt {
  project: SampleProject;
  csrfToken: string;
  state: string;
  returnAddress: string;
  startedAt: number;
  /** What the portal sent back, and for whom. */
  answer?: { code: string; userName: string };
}

export const signInMethod = 'OIDC';
/** Who a demonstration project signs in, without asking. */
const demonstrationUser = 'manager';
/**
 * An attempt is gone once exactly this time has passed, since the comparison with its end is
 * strict.
 */
const lifetime = 10 * minute;

/** The sign-ins that have begun and not ended. */
export function createSignInAttempts(now: () => number) {
  let attempts: SignInAttempt[] = [];
  // Attempts that ran out are dropped at each lookup, not by a timer, so neither the portal nor
  // the finish can get hold of a stale one.
  const find = (isMeant: (attempt: SignInAttempt) => boolean) => {
    attempts = attempts.filter(({ startedAt }) => now() < startedAt + lifetime);
    return attempts.find(isMeant);
  };

  return {
    begin(project: SampleProject, returnAddress: string): SignInAttempt {
      const attempt = {
        project,
        returnAddress,
        csrfToken: createToken(),
        state: createToken(),
        startedAt: now(),
      };
      attempts.push(attempt);
      return attempt;
    },

    findByState: (state: string) => find((attempt) => attempt.state === state),

    /** Ends an attempt and tells who has signed in. An answer only counts for the attempt that asked for it. */
    finish(request: ServiceRequest<'FinishSSOFederation'>): { project: SampleProject; userName: string } {
      // The search goes by CSRF token alone; project, account, method and answer are compared
      // afterwards, so that a mismatch gets its own message.
      const attempt = find(({ csrfToken }) => csrfToken === request.CSRFToken);
      demand(attempt, 'The sign-in is unknown, over or out of time.', 'ValidationException');
      const { project, state, answer } = attempt;
      const { projectId, kelvraAccountId, stage } = project.userConfig;
      demand(
        request.ProjectId === projectId &&
          request.KelvraAccountId === kelvraAccountId &&
          request.Method === signInMethod,
        'The sign-in belongs to another project.',
        'ValidationException',
      );
      const { AuthParameters } = request;
      // Only a project of the stage mock may finish with empty parameters; it then signs in as the
      // demonstration user, unless the portal has recorded somebody. For others the state and the
      // code must both match, and an attempt without an answer fails.
      const isUnasked = stage === 'mock' && Object.keys(AuthParameters).length === 0;
      demand(
        isUnasked || (answer && AuthParameters.state === state && AuthParameters.code === answer.code),
        'The answer does not belong to this sign-in.',
        'ValidationException',
      );
      // Removed only after every check has passed: a refused request leaves the attempt open for a
      // correct one, while a second finish no longer finds it.
      attempts = attempts.filter((other) => other !== attempt);
      return { project, userName: answer?.userName ?? demonstrationUser };
    },
  };
}

export type SignInAttempts = ReturnType<typeof createSignInAttempts>;

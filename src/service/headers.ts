/*
 * Chooses the headers of a request by its target: calls to the service carry the session token and
 * the project, sign-in calls only the JSON headers.
 */
import type { UserConfigCandidate } from '#src/model/project-identity';
import { isServiceTarget } from './endpoints';

export const jsonHeaders = {
  Accept: 'application/json',
  'Content-Type': 'application/json',
  'Content-Encoding': 'orvanta-1.0',
};

export function buildRequestHeaders(
  { kelvraAccountId, projectName }: UserConfigCandidate,
  target: string,
  sessionToken: string | undefined,
): Record<string, string> {
  if (isServiceTarget(target)) {
    // An empty token counts as missing too.
    if (!sessionToken) {
      throw new Error(`Attempt to send a request to ${target} with incomplete authentication headers!`);
    }
    return {
      ...jsonHeaders,
      'X-Orvanta-Session-Token': sessionToken,
      'X-Orvanta-Webapp-Context': JSON.stringify({ kelvraAccountId, projectName }),
    };
  }
  // Any other target gets none, not even a content type.
  return target.includes('login:v1/') ? jsonHeaders : {};
}

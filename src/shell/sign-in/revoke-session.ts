import { revokeSsoSessionRequest } from '../../service/requests/project';
import { getStore } from '../../store/store';

/** Ends the session at the sign-in proxy. Whoever waits for it goes on whether that worked or not. */
export async function revokeSession(): Promise<void> {
  const { identity, userConfig } = (await getStore()).getState();
  const { projectId: ProjectId = '', kelvraAccountId: KelvraAccountId = '' } = userConfig;
  const { sessionToken: SessionToken } = identity;
  if (!SessionToken) return;
  try {
    await revokeSsoSessionRequest({ ProjectId, SessionToken, KelvraAccountId }).doRequest();
  } catch (error) {
    // The error's own text: it holds nothing of the request.
    console.error(`Signout exception: ${error}`);
  }
}

/*
 * Runs the sign-in against a started program, using the program's own request functions. A helper
 * walks through start and portal and returns the input for the finish; the tests then spoil that
 * input, use it as it is, or stop at an earlier step. All of them share one program and one clock,
 * so the time that a test moves forward stays forward for those after it.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import type { ServiceRequest } from '#src/model/wire-operations';
import { finishSsoFederationRequest, startSsoFederationRequest } from '#src/service/requests/sign-in';
import { getErrorCode, getErrorType } from '#src/service/service-errors';
import { minute } from '../common/times';
import { startProgram } from '../fixture-program';

/**
 * The program reads this variable through the function given to startProgram, so assigning to it
 * moves the program's time without waiting.
 */
let now = Date.now();
let program: Awaited<ReturnType<typeof startProgram>>;
beforeAll(async () => {
  program = await startProgram(() => now);
});
afterAll(() => program.stop());

/** A finished visit to the portal, ready to be traded for a session. */
async function answerPortal(projectName?: string): Promise<ServiceRequest<'FinishSSOFederation'>> {
  // Without a project name the portal is left out and the parameters stay empty, which only a
  // project of the stage mock may do. With a name, the viewer is chosen there.
  const { projectId: ProjectId, kelvraAccountId: KelvraAccountId } = program.configure(projectName);
  const { data } = await startSsoFederationRequest({ ProjectId, KelvraAccountId }).doRequest();
  const { Method = '', CSRFToken = '', Parameters } = data;
  const AuthParameters = projectName ? await program.choose(Parameters?.state, 'viewer') : {};
  return { ProjectId, KelvraAccountId, Method, CSRFToken, AuthParameters };
}

type Answer = Awaited<ReturnType<typeof answerPortal>>;

// Each row gets a valid answer and changes one thing about it, so that the refusal can be put down
// to that change. The rows share the expected ValidationException, whichever check refuses them.
test.each<[what: string, change: (answer: Answer) => Answer | Promise<Answer>]>([
  ['for another project', (answer) => ({ ...answer, ProjectId: 'new-works' })],
  ['for another account', (answer) => ({ ...answer, KelvraAccountId: '000000000043' })],
  ['of another method', (answer) => ({ ...answer, Method: 'SAML' })],
  [
    'to somebody else’s sign-in',
    async (answer) => ({ ...answer, AuthParameters: (await answerPortal('norholm-works')).AuthParameters }),
  ],
  ['without a code', (answer) => ({ ...answer, AuthParameters: {} })],
  [
    'that was used before',
    async (answer) => {
      // The first use has to succeed, or the row fails here. It removes the attempt, so the second
      // use finds none.
      await finishSsoFederationRequest(answer).doRequest();
      return answer;
    },
  ],
  [
    'that comes too late',
    (answer) => {
      // One minute more than the ten that an attempt lasts.
      now += 11 * minute;
      return answer;
    },
  ],
])('an answer %s opens no session', async (_, change) => {
  // For somebody else’s sign-in a second attempt is begun and answered. Its state and code are
  // valid there, but do not match the attempt that the first CSRF token finds.
  const answer = await change(await answerPortal('norholm-works'));
  const failure = await finishSsoFederationRequest(answer)
    .doRequest()
    .catch((error) => error);
  expect(getErrorType(failure)).toBe('ValidationException');
});

test('a demonstration signs in without the portal', async () => {
  const { data } = await finishSsoFederationRequest(await answerPortal()).doRequest();
  expect(data.SessionToken).toBeTruthy();
});

test('the portal sends a refusal back, and answers to no address but the program’s', async () => {
  const { projectId: ProjectId, kelvraAccountId: KelvraAccountId } = program.configure('norholm-works');
  const { data } = await startSsoFederationRequest({ ProjectId, KelvraAccountId }).doRequest();
  // The state is taken out because the program's choose needs it alone; the visit below puts it
  // back and replaces redirect_uri.
  const { state = '', ...parameters } = data.Parameters ?? {};
  expect(await program.choose(state, 'access_denied')).toEqual({ state, error: 'access_denied' });

  const visit = (redirect_uri: string) =>
    fetch(`${data.RedirectUrl}?${new URLSearchParams({ ...parameters, state, redirect_uri })}`);
  // The slash at the end matters: the portal compares the whole string, and the stored return
  // address ends in one.
  expect((await visit(`${program.address}/`)).status).toBe(200);
  expect((await visit('https://elsewhere.example/')).status).toBe(400);
});

test.each([
  ['locked-key', 'AccessDeniedException', 'LOCKARA_ACCESS_DENIED'],
  ['unknown', 'ResourceNotFoundException', undefined],
])('the project "%s" starts no sign-in: %s', async (ProjectId, kind, code) => {
  // The sign-in is configured for an existing project, then started with the row's project id in
  // its place.
  program.configure('norholm-works');
  const failure = await startSsoFederationRequest({ ProjectId, KelvraAccountId: '000000000042' })
    .doRequest()
    .catch((error) => error);
  // The second value tells a locked key apart from other refusals; an unknown project carries no
  // such code.
  expect([getErrorType(failure), getErrorCode(failure.response.data)]).toEqual([kind, code]);
});

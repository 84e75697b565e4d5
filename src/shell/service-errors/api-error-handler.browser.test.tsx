/*
 * Runs ApiErrorHandler in a browser against the real store and history. Each test puts errors into
 * the store with fail and watches what follows: a dialog, a flash message, newly read rights or a
 * change of address. Only the request for the user's rights is replaced throughout, and its answer
 * can be held back.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { FixtureProgram, fixtureHall, fixtureRoot, signInToFixture } from '#src/context/fixture-program';
import type { ApiError } from '#src/model/api-error';
import { toProjectRecord } from '#src/model/record-converters';
import { getHistory } from '#src/routing/hash-history';
import { autoRefreshControl } from '#src/service/hooks/auto-refresh-control';
import { sleep } from '#src/shared/sleep';
import { secureStorage } from '#src/store/secure-storage';
import { addApiError } from '#src/store/slices/api-errors';
import { signOut } from '#src/store/slices/identity';
import { setProject } from '#src/store/slices/project';
import { getStore } from '#src/store/store';
import { ApiErrorHandler } from './api-error-handler';

/** What the service waits for before it tells the user's rights. */
let answerTime = Promise.resolve();
// Vitest lifts this call above the imports. That works because answerTime is read only when
// doRequest is called, which also lets a test swap the promise beforehand.
vi.mock('#src/service/requests/project', async (importOriginal) => ({
  ...(await importOriginal<object>()),
  getCurrentUserRequest: () => ({
    doRequest: () => answerTime.then(() => ({ data: { AccessRights: { SENSOR: 'READ' } } })),
  }),
}));

const store = await getStore();
const history = getHistory();
const dialog = () => page.getByRole('dialog');
const flashes = () => store.getState().alerts.flatMap(({ content }) => content);

beforeEach(async () => {
  vi.restoreAllMocks();
  signInToFixture();
  // All tests share one history, and some end on another path. Starting from /assets makes sure
  // that an expected address was reached in the test itself.
  history.push('/assets');
  await render(<ApiErrorHandler />, { wrapper: FixtureProgram });
});

/**
 * For example, fail('AccessDenied', 'GetSensor') stores an AccessDeniedException with the target
 * "fes:v1/GetSensor". Fields in more replace the defaults, such as the empty body.
 */
function fail(kind: string, target: string, more: Partial<ApiError> = {}) {
  const type = `${kind}Exception` as ApiError['type'];
  store.dispatch(addApiError({ type, target: `fes:v1/${target}`, body: {}, ...more }));
}

test('a dialog stays until it is closed, and what failed meanwhile goes with it', async () => {
  fail('ServiceQuotaExceeded', 'CreateSite');
  await expect.element(dialog()).toHaveTextContent('Cannot add new location');
  fail('InvalidRequest', 'CreateUserAccessRoleAssociation');
  await page.getByRole('button', { name: 'Close dialog' }).click();
  await expect.element(dialog()).not.toBeInTheDocument();
  // Closing the dialog clears the whole list, not just the error that it showed. The missing flash
  // shows that the second error wasn't told later either.
  expect(store.getState().apiErrors).toEqual([]);
  expect(flashes()).toEqual([]);
});

test('a refused action is told, and the rights of the user are read anew', async () => {
  store.dispatch(setProject(toProjectRecord({ RootSitePath: '/r' })));
  fail('AccessDenied', 'GetSensor');
  await vi.waitFor(() => expect(flashes()).toEqual([{ phrase: 'errors.access_denied', args: {} }]));
  expect(store.getState().apiErrors).toEqual([]);
  // The handler asks for the rights of both the current location and the root, as long as they
  // aren't restricted, so two entries are expected.
  await vi.waitFor(() =>
    expect(store.getState().accessRights).toEqual({
      [fixtureRoot.Id]: { SENSOR: 'READ' },
      [fixtureHall.Id]: { SENSOR: 'READ' },
    }),
  );
});

test('rights that come after a sign-out are not taken for those of the next user', async () => {
  let answer = () => {};
  // The promise runs its callback at once, so answer is the real resolver before anything fails.
  // It is called below, so later tests don't wait on this promise.
  answerTime = new Promise((resolve) => (answer = resolve));
  fail('AccessDenied', 'GetSensor');
  // The handler clears the errors and calls loadRights in one synchronous run. Once the list is
  // empty, the loading has begun and the sign-out comes in the middle of it.
  await vi.waitFor(() => expect(store.getState().apiErrors).toEqual([]));
  store.dispatch(signOut());
  answer();
  // Gives the late answer time to arrive. Without the pause the check would pass before the rights
  // could have been stored.
  await sleep(0);
  expect(store.getState().accessRights).toEqual({});
});

test('a closed project leaves only the way out, with nothing going on behind', async () => {
  fail('AccessDenied', 'ListSites');
  await expect.element(dialog()).toBeVisible();
  expect(autoRefreshControl.isAutoRefreshSuspended).toBe(true);
  await page.getByRole('button', { name: 'OK' }).click();
  await vi.waitFor(() => expect(history.location.pathname).toBe('/signout'));
});

test('a recalled sensor is named as it is sold', async () => {
  fail('RecalledDevice', 'StartSensorCommissioning', { body: { SensorType: 'QO1B094' } });
  await expect.element(dialog()).toHaveTextContent('sensor model DB-S94-EX');
});

// Stored legacy credentials decide the way: with them the handler signs out itself and goes to the
// start, without them it only moves to /signout.
test.each([
  { credentials: undefined, pathname: '/signout' },
  { credentials: 'of an older version', pathname: '/' },
])(
  'a refused session with credentials $credentials leads to $pathname',
  async ({ credentials, pathname }) => {
    vi.spyOn(secureStorage, 'get').mockResolvedValue(credentials);
    fail('AccessDenied', 'ListAssets', { errorCode: 'INVALID_AUTH_SESSION' });
    await vi.waitFor(() => expect(history.location.pathname).toBe(pathname));
    // Without legacy credentials the token is still there, since the handler leaves the signing
    // out to the address that it opens.
    expect(store.getState().identity.sessionToken).toBe(credentials ? undefined : 'token');
  },
);

test('who keeps unsaved changes when the session has ended is led out again by the next refusal', async () => {
  const refuse = () => fail('AccessDenied', 'ListAssets', { errorCode: 'INVALID_AUTH_SESSION' });
  const onHeld = vi.fn();
  // While the block is in place, a push calls onHeld and leaves the address as it was.
  const release = history.block(onHeld);
  refuse();
  await vi.waitFor(() => expect(onHeld).toHaveBeenCalledOnce());
  release();
  // The first error is still in the store, as a sign-out doesn't clear the list. The handler
  // reacts again because the number of errors has grown, even if it picks the same error as
  // before.
  refuse();
  await vi.waitFor(() => expect(history.location.pathname).toBe('/signout'));
});

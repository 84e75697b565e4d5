/*
 * Sends real request handles to a local fixture service and checks three sides of each call: what
 * arrived there, what the store holds afterwards, and what the caller got. A test passes `signIn`
 * a function that makes the answers. That function often also acts in the middle of a request, by
 * signing out, renewing the token or finishing a change, because the order of such events is what
 * `sendRequest` has to get right. One service and its store serve the whole run, so global things
 * a test alters, such as timers, `localStorage` or the time limit, are put back before the next
 * one.
 */
import { inspect } from 'node:util';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { appConfig } from '#src/model/app-config';
import { signOut, updateAuthIdentity } from '#src/store/slices/identity';
import { resetLocations } from '#src/store/slices/locations';
import { updateUserConfig } from '#src/store/slices/user-config';
import { doubts } from './changes';
import { type Answer, startFixtureService, userConfig } from './fixture-service';
import { isCancel } from './request-error';
import {
  beginSequence,
  buildChange,
  buildRequest,
  type RequestHandle,
  runRequestsInSequence,
} from './request-handle';
import { deleteAssetRequest, getAssetRequest, listAssetStateTransitionsRequest } from './requests/assets';
import { getGatewayRequest } from './requests/gateways';
import { deleteSiteRequest, listSitesRequest } from './requests/locations';
import { listNotificationsRequest, updateNotificationRequest } from './requests/notifications';
import { getCurrentUserRequest, getProjectRequest, listFeatureFlagsRequest } from './requests/project';
import { getLocationReportRequest } from './requests/reports';
import { getSensorRequest } from './requests/sensors';
import { finishSsoFederationRequest } from './requests/sign-in';
import { getErrorMessage } from './service-errors';
import { serviceTargets } from './targets';

/**
 * Shared by all tests. Assertions such as `received[0]` and `toHaveLength(1)` count from zero, so
 * they hold only when the `signIn` of each test starts from an empty record.
 */
let service: Awaited<ReturnType<typeof startFixtureService>>;
beforeAll(async () => {
  service = await startFixtureService();
});
afterAll(() => service.stop());

const getProject = { Project: { Name: 'mill', DisplayName: 'Mill' } };
const finish = { ProjectId: 'p-1', KelvraAccountId: '1', Method: 'm', CSRFToken: 'c', AuthParameters: {} };

/**
 * Takes the first content item of each alert. That item is a phrase key with its arguments, not
 * finished text, so tests compare `{ phrase, args }`.
 */
function flashes() {
  return service.store.getState().alerts.map(({ content }) => content[0]);
}

test('a service request carries session and project, and the user waits for it', async () => {
  const { store, received } = service;
  // Filled while the service is answering, between the two `setLoading` calls of `sendRequest`. A
  // count of 1 here and 0 after the reply shows that the request was counted once and released.
  const busy: number[] = [];
  service.signIn(() => {
    busy.push(store.getState().loading);
    return { body: getProject };
  });
  await getProjectRequest().doRequest();

  expect(received[0]).toMatchObject({ method: 'POST', path: '/service/v1/GetProject', body: '' });
  expect(received[0]?.headers).toMatchObject({
    accept: 'application/json',
    'content-type': 'application/json',
    'content-encoding': 'orvanta-1.0',
    'x-orvanta-session-token': 'token-1',
    'x-orvanta-webapp-context': '{"kelvraAccountId":"123456789012","projectName":"mill"}',
  });
  expect([...busy, store.getState().loading]).toEqual([1, 0]);
  expect(store.getState().project?.DisplayName).toBe('Mill');
});

test('a sign-in request goes to the proxy and holds no session', async () => {
  service.signIn(() => ({ body: { SessionToken: 'token-2' } }));
  const reply = await finishSsoFederationRequest(finish).doRequest();

  expect(reply.data.SessionToken).toBe('token-2');
  expect(service.received[0]?.path).toBe('/sign-in/v1/FinishSSOFederation');
  // Lists whatever `x-` headers were sent, so a session token or a project context that slipped in
  // would appear by name in the failure.
  expect(Object.keys(service.received[0]?.headers ?? {}).filter((name) => name.startsWith('x-'))).toEqual([]);
});

test('without a session nothing is sent', async () => {
  service.signIn(() => ({}));
  // Must follow `signIn`, which would otherwise bring the session back. `sendRequest` notes its
  // session after this sign-out, so its `finally` block sees the same session and lowers the
  // loading count to 0 again.
  service.store.dispatch(signOut());
  await expect(getProjectRequest().doRequest()).rejects.toThrow(
    'Attempt to send a request to fes:v1/GetProject with incomplete authentication headers!',
  );
  expect(service.received).toEqual([]);
  expect(service.store.getState()).toMatchObject({ loading: 0, alerts: [], apiErrors: [] });
});

/**
 * Headers of an answer, not of a request: the service offers token-2 in place of token-1, with
 * which the tests start.
 */
const renewed = { 'x-orvanta-session-token': 'token-2' };

// A token is adopted from a successful answer whose target allows it. The 503 throws before
// `adoptRenewedSessionToken` is reached, and the places target succeeds but still leaves token-1
// in use.
test.each([
  { target: 'fes:v1/GetAsset', status: 200, token: 'token-2' },
  { target: 'fes:v2/places/search', status: 200, token: 'token-1' },
  { target: 'fes:v1/GetAsset', status: 503, token: 'token-1' },
])('after a $status of $target the session is $token', async ({ target, status, token }) => {
  service.signIn(() => ({ status, headers: renewed }));
  await buildRequest({ target })
    .doRequest()
    .catch(() => {});
  // `sendRequest` doesn't await the adoption, so this also requires the new token to be in the
  // store by the time the caller has its reply.
  expect(service.store.getState().identity.sessionToken).toBe(token);
});

test('a late renewal leaves alone the token that has taken the place of its own', async () => {
  service.signIn(() => {
    // The request left with token-1, and `sendRequest` passes that earlier token on for
    // comparison. The store holds token-3 when the answer arrives, so token-2 renews something
    // that is no longer in use and must be dropped.
    service.store.dispatch(updateAuthIdentity({ sessionToken: 'token-3' }));
    return { headers: renewed };
  });
  await buildRequest({ target: 'fes:v1/GetAsset' }).doRequest();
  expect(service.store.getState().identity.sessionToken).toBe('token-3');
});

// The user's name decides: anna's saved session with token-2 is the same one renewed, so the
// request goes out with token-2. A session of ben means that anna's has ended, so nothing may be
// sent.
test.each([
  { name: 'renewed', session: { sessionToken: 'token-2', user: { Name: 'anna' } }, sent: ['token-2'] },
  { name: 'ended for another one', session: { sessionToken: 'of Ben', user: { Name: 'ben' } }, sent: [] },
])('after another tab has $name the session, $sent is sent', async ({ session, sent }) => {
  service.signIn(() => ({ body: getProject }));
  service.store.dispatch(updateAuthIdentity({ user: { Name: 'anna' } }));
  const saved = JSON.stringify({ identity: session, userConfig });
  // Stands in for what another tab has saved, whichever key is asked for.
  const read = vi.spyOn(localStorage, 'getItem').mockReturnValue(saved);
  // Gives true for a cancellation, and false both for a success and for any other error. The check
  // in `sendRequest` throws an `AbortError` before the loading count is raised.
  const isCancelled = await getProjectRequest()
    .doRequest()
    .then(() => false, isCancel);
  // Restored before the assertions, so that a failing one doesn't leave later tests reading this
  // saved session.
  read.mockRestore();
  expect(service.received.map(({ headers }) => headers['x-orvanta-session-token'])).toEqual(sent);
  expect(isCancelled).toBe(sent.length === 0);
});

const unreadable = 'The answer could not be read. If your network asks you to sign in, do so and try again.';

/**
 * There is no `ErrorCode` member, so the code has to come from the message: `getErrorCode` splits
 * "Full: TOO_MANY" at the colon and trims the second part to "TOO_MANY".
 */
const quotaExceeded: Answer = {
  status: 400,
  headers: { 'x-orvanta-errortype': 'ServiceQuotaExceededException' },
  body: { Message: 'Full: TOO_MANY' },
};

// A row has either `recorded` or `message`. With `recorded` the failure goes to `apiErrors` and no
// alert is shown; with `message` it is the other way round.
test.each<{ name: string; answer: Answer; recorded?: object; message?: string }>([
  {
    name: 'a known kind is left to the error handler',
    answer: quotaExceeded,
    recorded: {
      type: 'ServiceQuotaExceededException',
      target: 'fes:v1/GetAsset',
      body: { SitePath: '/r', AssetPath: '/a' },
      errorCode: 'TOO_MANY',
      errorBody: { Message: 'Full: TOO_MANY' },
    },
  },
  {
    name: 'an unknown kind is shown in the words of the service',
    answer: {
      status: 500,
      headers: { 'x-orvanta-errortype': 'accessdeniedexception' },
      body: { message: 'Disk on fire' },
    },
    message: 'Disk on fire',
  },
  {
    name: 'an answer that is no JSON is no success',
    answer: { body: '<html>Welcome to the hotel</html>' },
    message: unreadable,
  },
  {
    name: 'an answer without the record is no success',
    answer: { body: { Asset: null } },
    message: unreadable,
  },
  {
    name: 'a lost connection is told',
    answer: { isCutOff: true },
    message: "The server can't be reached. Check your connection and try again.",
  },
  {
    name: 'a bare status is told in plain words',
    answer: { status: 503 },
    message: "The server can't handle requests right now. Try again in a few minutes.",
  },
])('$name', async ({ answer, recorded, message }) => {
  service.signIn(() => answer);
  // Turns the rejection into a value. Should the request succeed by mistake, `failure` would be a
  // reply without a usable message, and the next assertion would fail.
  const failure = await getAssetRequest({ SitePath: '/r', AssetPath: '/a' })
    .doRequest()
    .catch((error: unknown) => error);

  expect(getErrorMessage(failure)).toBe(message ?? 'Full: TOO_MANY');
  expect(service.store.getState().apiErrors).toEqual(recorded ? [recorded] : []);
  expect(flashes()).toEqual(message ? [{ phrase: 'errors.apierror', args: { message } }] : []);
  expect(service.store.getState().loading).toBe(0);
  // Whoever prints the failure must not print the session with it.
  expect(inspect(failure, { depth: 9, showHidden: true })).not.toContain('token-1');
});

test('a request that its caller deals with alone shows and records nothing', async () => {
  service.signIn(() => quotaExceeded);
  // The answer is the same one that gets recorded for `getAssetRequest` above, so the empty lists
  // below are due to `isAlertOnError` and not to the kind of failure.
  const request = buildRequest({ target: 'fes:v1/CreateGateway', isAlertOnError: false });
  await expect(request.doRequest()).rejects.toThrow();
  expect(service.store.getState()).toMatchObject({ alerts: [], apiErrors: [] });
});

test('a denial to a session that was renewed meanwhile is ignored', async () => {
  service.signIn(() => {
    // `handleApiError` receives the token that the request was sent with, token-1. As the store
    // has moved on to token-2, the denial says nothing about the present session.
    service.store.dispatch(updateAuthIdentity({ sessionToken: 'token-2' }));
    return { status: 403, headers: { 'x-orvanta-errortype': 'AccessDeniedException' } };
  });
  await expect(getProjectRequest().doRequest()).rejects.toThrow();
  expect(service.store.getState()).toMatchObject({ alerts: [], apiErrors: [] });
});

test('a cancelled request ends silently, and its handle stays cancelled', async () => {
  const request = getProjectRequest();
  service.signIn(() => {
    // Cancels while the request is at the service, which then stays silent, so the cancellation
    // alone can end the wait.
    request.cancel();
    return { isSilent: true };
  });
  // The second round reuses the cancelled handle. It must fail in the same way without reaching
  // the service, which is why one request is received for two attempts.
  for (const attempt of ['in flight', 'again']) {
    const failure = await request.doRequest().catch((error: unknown) => error);
    expect(isCancel(failure), attempt).toBe(true);
  }
  expect(service.received).toHaveLength(1);
  expect(service.store.getState()).toMatchObject({ loading: 0, alerts: [], apiErrors: [] });
});

test('a service that stays silent is given up', async () => {
  const { timeOut } = appConfig;
  // `callService` reads the limit from this shared object at each call, so changing it here takes
  // effect at once. The old value is put back below for the tests that follow.
  Object.assign(appConfig, { timeOut: 50 });
  service.signIn(() => ({ isSilent: true }));
  // This is the error's own text, for the caller. The user gets the plain words chosen by the
  // reason `timeout`, as the alert below shows.
  await expect(getProjectRequest().doRequest()).rejects.toThrow('No answer within 50 ms');
  Object.assign(appConfig, { timeOut });
  expect(flashes()).toMatchObject([{ args: { message: expect.stringContaining('took too long') } }]);
});

test.each([
  { name: 'a list', list: listSitesRequest({}), pages: [{ SiteList: [{ Path: '/old' }] }] },
  {
    name: 'a list whose second page is on its way',
    list: listSitesRequest({}),
    pages: [{ SiteList: [{ Path: '/old' }], NextToken: '2' }, { SiteList: [] }],
  },
])('what was read while a change ended is read again: $name', async ({ list, pages }) => {
  // The two extra replies serve the reading again. With one page there are three replies, and
  // taking the first leaves two; with two pages there are four, and two are left after the second.
  // The change therefore ends during the last of `pages`.
  const replies: object[] = [...pages, { SiteList: [{ Path: '/new' }] }, { SiteList: [{ Path: '/new' }] }];
  const change = deleteSiteRequest({ Path: '/old' });
  service.signIn(async ({ path }) => {
    // Answered before `shift`, so the deletion uses up none of the list's replies.
    if (path?.endsWith('DeleteSite')) return {};
    const body = replies.shift();
    // Awaited inside the answer, so the change has ended before the list's reply leaves.
    // `countEndedChanges` then differs from the count taken before the call, and `sendRequest`
    // reads again.
    if (replies.length === 2) await change.doRequest();
    return { body };
  });
  await list.doRequest();
  // The id is the path with a slash in front, so "/new" becomes "//new". With two pages, "/old"
  // from the first must be gone too, though the change came during the second.
  expect(Object.keys(service.store.getState().locations.locationsById)).toEqual(['//new']);
});

// Marking a notification makes the answers of one target old. The notifications are read again,
// while the site list, which the mark doesn't concern, is kept after one reading.
test.each([
  { name: 'the notifications', list: listNotificationsRequest(), times: 2 },
  { name: 'the locations', list: listSitesRequest({}), times: 1 },
])('while a notification is marked as seen, $name are read $times times', async ({ list, times }) => {
  const mark = updateNotificationRequest({ Notification: { Uuid: 'n', Seen: 1 } });
  let reads = 0;
  service.signIn(async ({ path }) => {
    if (path?.endsWith('UpdateNotification')) return { body: { Notification: {} } };
    reads += 1;
    // Done during the first reading alone. A mark during every reading would make each answer old
    // and keep the loop in `sendRequest` going.
    if (reads === 1) await mark.doRequest();
    return { body: { NotificationList: [], SiteList: [] } };
  });
  await list.doRequest();
  expect(reads).toBe(times);
});

// `reads` is how far `doubts` rises: 2 means at once and again later, 1 means at once, and 0 means
// that the outcome is clear enough to need no reading.
test.each([
  { name: 'no answer', answer: { isCutOff: true }, reads: 2 },
  { name: 'a failing service', answer: { status: 503 }, reads: 2 },
  { name: 'a refusal', answer: { status: 400 }, reads: 0 },
  {
    name: 'no record',
    answer: { status: 400, headers: { 'x-orvanta-errortype': 'ResourceNotFoundException' } },
    reads: 1,
  },
  { name: 'too many requests', answer: { status: 429 }, reads: 0 },
  { name: 'a success', answer: {}, reads: 0 },
])('after a change that met $name the true state is read $reads times', async ({ answer, reads }) => {
  // Replaces `setTimeout` alone and lets it advance with real time, so the exchange with the
  // service still works. It has to come before the request, or the later rise would be set on a
  // real timer.
  vi.useFakeTimers({ toFake: ['setTimeout'], shouldAdvanceTime: true });
  service.signIn(() => answer);
  const before = doubts.get();
  await buildChange({ target: serviceTargets.UPDATE_ASSET, body: {} })
    .doRequest()
    .catch(() => {});
  // The rise that comes at once is at most 1: expected counts of 2 and 1 both give 1 here, and 0
  // stays 0.
  expect(doubts.get() - before).toBe(Math.min(reads, 1));
  // The request may arrive after it was given up.
  vi.advanceTimersByTime(15_000);
  expect(doubts.get() - before).toBe(reads);
  vi.useRealTimers();
});

// Repeating depends on the operation and on the failure. The finish of a sign-in is tried three
// times when the connection is cut, but a 503 is an answer and ends it after one.
test.each([
  {
    name: 'the finish of a sign-in',
    send: () => finishSsoFederationRequest(finish),
    answer: { isCutOff: true },
    sent: 3,
  },
  {
    name: 'a refused finish',
    send: () => finishSsoFederationRequest(finish),
    answer: { status: 503 },
    sent: 1,
  },
  { name: 'any other request', send: getProjectRequest, answer: { isCutOff: true }, sent: 1 },
])('$name is sent $sent times', async ({ send, answer, sent }) => {
  service.signIn(() => answer);
  await expect(send().doRequest()).rejects.toThrow();
  expect(service.received).toHaveLength(sent);
  // Three tries still make one alert: the repeats stay hidden from the user until the last has
  // failed.
  expect(flashes()).toHaveLength(1);
});

test.each([
  { name: 'a sign-out', end: signOut() },
  { name: 'a switch of project', end: updateUserConfig({ ...userConfig, projectName: 'quarry' }) },
])('a reply that comes after $name changes nothing', async ({ end }) => {
  service.signIn(() => {
    service.store.dispatch(end);
    // `NextToken` invites a second page. That `received` stays at 1 shows that paging stops with
    // the session, and the renewed token must not be adopted either.
    return { headers: renewed, body: { SiteList: [{ Path: '/old' }], NextToken: 'more' } };
  });
  const reply = await listSitesRequest({}).doRequest();

  expect(reply.data.SiteList).toHaveLength(1);
  expect(service.received).toHaveLength(1);
  expect(service.store.getState()).toMatchObject({
    identity: {},
    loading: 0,
    locations: { locationsById: {} },
  });
  // `toMatchObject` ignores additional members, so `identity: {}` would also match an identity
  // with a token. This line is what rules out both token-1 and token-2.
  expect(service.store.getState().identity.sessionToken).toBeUndefined();
});

// The quota failure would normally be recorded and the 503 shown as an alert, so the two rows
// cover both ways of telling the user.
test.each([{ answer: quotaExceeded }, { answer: { status: 503 } }])(
  'a failure that comes after the end of its session is not told in the next one: $answer.status',
  async ({ answer }) => {
    service.signIn(() => {
      service.store.dispatch(signOut());
      return answer;
    });
    await expect(getProjectRequest().doRequest()).rejects.toThrow();
    expect(service.store.getState()).toMatchObject({ apiErrors: [], alerts: [] });
  },
);

// The number is dropped, which leaves a list that had entries but no usable one. That counts as a
// reply without its flags, so the request fails and the store stays as it was.
test('a flag that is no text is not kept', async () => {
  service.signIn(() => ({ body: { FeatureFlags: [5] } }));
  await expect(
    listFeatureFlagsRequest({ body: { ProjectId: 'p-1' }, accountId: '1' }).doRequest(),
  ).rejects.toThrow('without FeatureFlags');
  expect(service.store.getState().featureFlags.flagMap).toEqual({});
});

test('a member of the wrong kind costs only itself', async () => {
  // `DisplayName` should be text. The object is replaced by an empty text, while the address
  // beside it and the location itself are kept.
  service.signIn(() => ({ body: { SiteList: [{ Path: '/r', DisplayName: {}, Address: 'Quay 1' }] } }));
  await listSitesRequest({}).doRequest();
  expect(service.store.getState().locations.locationsById['//r']).toMatchObject({
    DisplayName: '',
    Address: 'Quay 1',
  });
});

test('a location whose path is none costs only itself', async () => {
  // "constructor" lacks the leading slash of a path, and is also a name that plain objects
  // inherit, so it must not become a key of `locationsById`.
  service.signIn(() => ({ body: { SiteList: [{ Path: '/r' }, { Path: 'constructor' }] } }));
  await listSitesRequest({}).doRequest();
  expect(Object.keys(service.store.getState().locations.locationsById)).toEqual(['//r']);
});

const mounted = { PhysicalId: 's', SitePath: '/r', AssetPath: '/a/p' };

test.each<{ name: string; request: () => RequestHandle; body: object; kept: object }>([
  {
    name: 'a report, of which no member is needed',
    // "noon" is no time, `{}` and null are no counts, so each is dropped alone. ALARM with its 2
    // survives two levels down.
    request: () =>
      getLocationReportRequest({
        ProjectId: 'p-1',
        ReportSelector: { LatestByLocation: { LocationId: '//r', ReportCategory: 'hourly' } },
      }),
    body: {
      ReportTimestamp: 'noon',
      CurrentStateData: { NumUsers: {}, NumAssetsByAssetState: { ALARM: 2, HEALTHY: null } },
    },
    kept: { CurrentStateData: { NumAssetsByAssetState: { ALARM: 2 } } },
  },
  {
    name: 'a change of state',
    // A JavaScript date reaches 8.64e15 milliseconds, so 1e18 can't be a time and is left out. The
    // null in the list goes as well, and so does the numeric `NextToken`, which should be text.
    request: () => listAssetStateTransitionsRequest({ SitePath: '/r', AssetPath: '/a/p' }),
    body: {
      AssetStateTransitionList: [
        { Timestamp: 1e18, InferenceStateReason: { ModelStateList: [null, { State: 'ALARM' }] } },
      ],
      NextToken: 5,
    },
    kept: { AssetStateTransitionList: [{ InferenceStateReason: { ModelStateList: [{ State: 'ALARM' }] } }] },
  },
  {
    name: 'a gateway, whose times may be texts',
    // Digits in a text and an ISO date both end up as milliseconds: 2025-01-01T00:00:00Z is
    // 1735689600000, the same as the other member.
    request: () => getGatewayRequest({ PhysicalId: 'g' }),
    body: {
      Gateway: { Created: '1735689600000', DeviceStatusUpdatedIoT: '2025-01-01T00:00:00Z', Hostname: {} },
    },
    kept: { Gateway: { Created: 1735689600000, DeviceStatusUpdatedIoT: 1735689600000 } },
  },
  {
    name: 'a sensor',
    // Properties are kept as texts, so the number -70 becomes "-70", whereas an object has no such
    // form and is dropped.
    request: () => getSensorRequest({ PhysicalId: 's' }),
    body: { Sensor: { ...mounted, Properties: { rssi: -70, typeName: {} } } },
    kept: { Sensor: { ...mounted, Properties: { rssi: '-70' } } },
  },
])('so does one deep in $name', async ({ request, body, kept }) => {
  service.signIn(() => ({ body }));
  expect((await request().doRequest()).data).toEqual(kept);
});

// None of these bodies yields a usable location. An empty `SiteList` is different: the
// notification test above sends one and it is accepted.
test.each([{}, { SiteList: [{}] }, { SiteList: [{ Path: 5 }] }, { SiteList: [{ Path: 'constructor' }] }])(
  'the damaged list %j leaves the saved one alone',
  async (body) => {
    service.signIn(() => ({ body }));
    const root = { Id: '//r', ParentId: '', HierarchyLevel: 0, DisplayName: 'Mill' } as const;
    // Comes after `signIn`, so that the saved list belongs to the session that asks. The reader
    // rejects the reply before any action is dispatched, which is why this root is still there at
    // the end.
    service.store.dispatch(resetLocations({ locations: [root] }));
    await expect(listSitesRequest({}).doRequest()).rejects.toThrow('ListSites without SiteList');
    expect(Object.keys(service.store.getState().locations.locationsById)).toEqual(['//r']);
  },
);

test('a sequence ends with its first failure', async () => {
  service.signIn(({ body }) => (body.includes('/b') ? { status: 500 } : { body: { AccessRights: {} } }));
  const paths = ['/a', '/b', '/c'];
  await expect(
    runRequestsInSequence((SitePath) => getCurrentUserRequest({ SitePath }), paths),
  ).rejects.toThrow();
  // "/a" succeeds, "/b" fails and "/c" isn't sent, which makes two requests.
  expect(service.received).toHaveLength(2);
});

const switchProject = () => service.store.dispatch(updateUserConfig({ ...userConfig, projectName: 'b' }));

// The dialog row ends through `isWanted`, which turns false once a request has arrived. The other
// rows switch project during the first answer. In the last one that answer is a 500 as well, yet
// the caller must see a cancellation and not the failure.
test.each([
  { name: 'dialog', end: () => {}, isWanted: () => service.received.length === 0 },
  { name: 'session', end: switchProject },
  { name: 'session, whose last request failed', end: switchProject, status: 500 },
])('a sequence ends with its $name, and nobody is told', async ({ end, isWanted, status }) => {
  service.signIn(() => {
    end();
    return { status, body: { AccessRights: {} } };
  });
  const toRequest = (SitePath: string) => getCurrentUserRequest({ SitePath });
  // `beginSequence` runs before the first request leaves, while the session is still the one that
  // the sequence belongs to.
  const error = await runRequestsInSequence(toRequest, ['/a', '/b'], beginSequence(isWanted)).catch(
    (reason: unknown) => reason,
  );
  expect(isCancel(error)).toBe(true);
  expect(service.received).toHaveLength(1);
});

// A completed change alone doesn't raise `doubts`, as the success row further up shows. The 1
// expected after a deletion therefore comes from the sequence being cut short.
test.each([
  { name: 'has changed something lets every poll ask', toRequest: deleteAssetRequest, asks: 1 },
  { name: 'has only read asks for nothing', toRequest: getAssetRequest, asks: 0 },
])('a sequence that ends after it $name', async ({ toRequest, asks }) => {
  service.signIn(() => ({ body: { Asset: { SitePath: '/r', AssetPath: '/a' } } }));
  const before = doubts.get();
  // True before the first request and false after it, so the second of the two items isn't sent
  // and the sequence ends with work behind it.
  const sendNext = beginSequence(() => service.received.length === 0);
  const send = () => toRequest({ SitePath: '/r', AssetPath: '/a' });
  await expect(runRequestsInSequence(send, [1, 2], sendNext)).rejects.toThrow();
  expect(doubts.get() - before).toBe(asks);
});

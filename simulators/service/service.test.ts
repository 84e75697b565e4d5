/*
 * Runs the app's own request functions against a started simulator and checks answers, refusals,
 * sessions and the control interface. All tests share one program and one clock, so changes to the
 * plant and to `now` carry over to the tests that follow. Each test signs in first, because the
 * request functions take the identity from the program's store.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import type { RequestHandle } from '#src/service/request-handle';
import { listAssetClassesRequest } from '#src/service/requests/asset-classes';
import {
  createAssetRequest,
  createAssetStateTransitionRequest,
  getAssetRequest,
  listAssetsRequest,
  updateAssetRequest,
} from '#src/service/requests/assets';
import { deleteSiteRequest, listSitesRequest } from '#src/service/requests/locations';
import { clearAllNotificationsRequest, listNotificationsRequest } from '#src/service/requests/notifications';
import { getProjectRequest } from '#src/service/requests/project';
import {
  getSensorRequest,
  listSensorsRequest,
  startSensorCommissioningRequest,
} from '#src/service/requests/sensors';
import { revokeSsoSessionRequest } from '#src/service/requests/sign-in';
import { createAssociationRequest } from '#src/service/requests/users';
import { getErrorCode, getErrorMessage, getErrorType } from '#src/service/service-errors';
import { updateAuthIdentity } from '#src/store/slices/identity';
import { minute } from '../common/times';
import { startProgram } from '../fixture-program';

/**
 * The program reads this through a function, so a test can let hours pass by adding to it. It
 * otherwise stands still.
 */
let now = Date.now();
let program: Awaited<ReturnType<typeof startProgram>>;
beforeAll(async () => {
  program = await startProgram(() => now);
});
afterAll(() => program.stop());

/**
 * Turns a rejected request into a plain object that can be matched. Both outcomes are handled, so
 * a request that unexpectedly succeeds doesn't throw here but leaves `error` undefined.
 */
async function refusalOf(request: RequestHandle) {
  const error = await request.doRequest().then(
    () => undefined,
    (failure) => failure,
  );
  return {
    kind: getErrorType(error),
    code: getErrorCode(error?.response?.data),
    message: getErrorMessage(error),
  };
}

/**
 * This point is in alarm and its sensor is silent, which the refused class change and the first
 * entry of the asset list rely on.
 */
const gearbox = { SitePath: '/plant/stock-preparation', AssetPath: '/refiner-2/gearbox' };
const device = {
  CSR: '-----BEGIN CERTIFICATE REQUEST-----\nAAAA\n-----END CERTIFICATE REQUEST-----',
  Signature: 'MAYCAQECAQI=',
  Description: 'New',
};
/**
 * The point is one of those that still wait for a sensor, so an occupied position can't be the
 * reason for a refusal.
 */
const newSensor = {
  ...device,
  SitePath: '/plant/compressed-air',
  AssetPath: '/air-dryer-2/motor',
  PhysicalId: 'S',
};

// The requests are wrapped in functions so that they are created after the sign-in of their case.
// `Object(...)` returns `any`, which lets the unknown member `pages` past the type check and on to
// the service.
test.each<[userName: string, what: string, request: () => RequestHandle, refusal: object]>([
  [
    'manager',
    'a member that does not exist',
    () => createAssetRequest(Object({ Asset: {}, pages: 3 })),
    { kind: 'InvalidRequestException', message: expect.stringContaining('pages') },
  ],
  [
    'manager',
    'a path that is none',
    () => listAssetsRequest({ SitePath: 'plant' }),
    { kind: 'InvalidRequestException' },
  ],
  [
    'manager',
    'too long a page',
    () => listAssetsRequest({ SitePath: '/plant', MaxResults: 501 }),
    { kind: 'InvalidRequestException' },
  ],
  [
    'manager',
    'deleting a site that holds something',
    () => deleteSiteRequest({ Path: '/plant/workshop' }),
    { kind: 'InvalidRequestException' },
  ],
  [
    'manager',
    'another class for a machine in alarm',
    () => updateAssetRequest({ Asset: { ...gearbox, DisplayName: 'Gearbox', AssetClassId: 'x' } }),
    {
      kind: 'InvalidRequestException',
      message: 'To update the ISO class, the target asset position must be in a healthy or unknown state.',
    },
  ],
  [
    'manager',
    'a recalled sensor',
    () => startSensorCommissioningRequest({ ...newSensor, SensorType: 'QO1B094' }),
    { kind: 'RecalledDeviceException' },
  ],
  [
    'manager',
    'a sensor that nobody has paired',
    () => getSensorRequest({ PhysicalId: 'S' }),
    { kind: 'InvalidRequestException', message: expect.stringContaining('was not found') },
  ],
  [
    'manager',
    'a role for nobody',
    () => createAssociationRequest({ User: { Name: 'x' }, AccessRoleName: 'viewer', SitePath: '/plant' }),
    { kind: 'InvalidRequestException', message: 'User does not exist' },
  ],
  ['viewer', 'a change by a viewer', clearAllNotificationsRequest, { kind: 'AccessDeniedException' }],
  [
    'technician.cold-store',
    'the sensors of another site',
    () => listSensorsRequest(gearbox),
    { kind: 'AccessDeniedException', message: expect.stringContaining('on this site') },
  ],
  ['trainee', 'everything, without a role', () => listSitesRequest({}), { kind: 'AccessDeniedException' }],
])('refuses the %s %s', async (userName, _, request, refusal) => {
  await program.signIn('norholm-works', userName);
  // Only the members named in a case are compared, so a case without a `message` accepts any.
  expect(await refusalOf(request())).toMatchObject(refusal);
});

test('who works at one site is told of no other', async () => {
  await program.signIn('norholm-works', 'technician.cold-store');
  const { data } = await listNotificationsRequest().doRequest();
  // The comparison also fails for an empty list, so the site must have at least one notification.
  expect(new Set(data.NotificationList.map(({ SitePath }) => SitePath))).toEqual(
    new Set(['/plant/cold-store']),
  );
});

test('lists come in pages, each by the token of the one before', async () => {
  await program.signIn('norholm-works', 'manager');
  const first = await listAssetsRequest({ SitePath: '/plant' }).doRequest();
  const { NextToken } = first.data;
  const second = await listAssetsRequest({ SitePath: '/plant', NextToken }).doRequest();
  const all = [...first.data.AssetList, ...second.data.AssetList];
  // Distinct paths are counted, so a second page that repeated the first would fall short of the
  // plant's 60 assets.
  expect(new Set(all.map(({ AssetPath }) => AssetPath)).size).toBe(60);
  expect(all[0]).toMatchObject({ State: 'ALARM', ConnectivityState: 'OFFLINE' });
  // A missing token marks the last page.
  expect(second.data.NextToken).toBeUndefined();

  // The same token is sent with another site, so it is bound to the request that it was issued
  // for.
  const foreign = listAssetsRequest({ SitePath: '/plant/paper-mill', NextToken });
  expect(await refusalOf(foreign)).toMatchObject({ message: 'The token belongs to another request.' });
});

test('a session is renewed while it is used, and ends with its time or when it is revoked', async () => {
  const ended = { kind: 'AccessDeniedException', code: 'INVALID_AUTH_SESSION' };
  const { projectId, kelvraAccountId } = program.configure('norholm-works');
  const first = await program.signIn('norholm-works', 'manager');
  const current = () => program.store.getState().identity.sessionToken;
  // Puts a token into the store, so that the next request is made with it.
  const use = (sessionToken: string) => program.store.dispatch(updateAuthIdentity({ sessionToken }));

  await getProjectRequest().doRequest();
  expect(current()).toBe(first);
  // The first request left the token as it was; after 11 minutes the next one brings a new token.
  // It is polled for, since it may reach the store only after the answer.
  now += 11 * minute;
  await getProjectRequest().doRequest();
  await expect.poll(current).not.toBe(first);
  const second = current() ?? '';

  // The first token is now 12 hours and 6 minutes old and the second 11 hours and 55 minutes, so
  // one lies just beyond a life of 12 hours and the other just within it.
  now += 12 * 60 * minute - 5 * minute;
  use(first);
  expect(await refusalOf(getProjectRequest())).toMatchObject(ended);
  use(second);
  await getProjectRequest().doRequest();

  // The second token was still accepted a moment ago, so its end can't be blamed on its age.
  const session = { ProjectId: projectId, KelvraAccountId: kelvraAccountId, SessionToken: second };
  await revokeSsoSessionRequest(session).doRequest();
  expect(await refusalOf(getProjectRequest())).toMatchObject(ended);
});

test('a session opens no other project', async () => {
  const token = await program.signIn('norholm-works', 'manager');
  program.configure('new-works');
  // `configure` switches the store to the other project, and the token of the first is then put
  // back on purpose.
  program.store.dispatch(updateAuthIdentity({ sessionToken: token }));
  expect(await refusalOf(getProjectRequest())).toMatchObject({ kind: 'AccessDeniedException' });
});

test('a threshold that raised an alarm for nothing is muted until the user wants it back', async () => {
  await program.signIn('norholm-works', 'manager');
  const point = { SitePath: '/plant/treatment', AssetPath: '/aeration-blower-1/fan-bearing' };
  const ClosureCode = { FailureMode: 'NO_ISSUE', FailureCause: 'OTHER', ActionTaken: 'OTHER' };
  // Closing the case with `NO_ISSUE` is what mutes the threshold. The point had reached an alarm
  // before it needed maintenance, hence `MutedThreshold: 'ALARM'` below.
  await createAssetStateTransitionRequest({ ...point, State: 'HEALTHY', ClosureCode }).doRequest();
  const { Asset: muted } = (await getAssetRequest(point).doRequest()).data;
  expect(muted).toMatchObject({
    ModelProperties: { VibrationISOProperties: { IsMuted: true, MutedThreshold: 'ALARM' } },
  });

  const ModelProperties = { VibrationISOProperties: { IsMuted: false } };
  const unmute = updateAssetRequest({ Asset: { ...point, DisplayName: muted.DisplayName, ModelProperties } });
  // `ModelProperties` is replaced as a whole in the expected asset, so `MutedThreshold` must be
  // gone as well, while everything else stays as it was.
  expect((await unmute.doRequest()).data.Asset).toEqual({ ...muted, ModelProperties });
});

test('a test orders the next answer and reads what was asked', async () => {
  await program.signIn('norholm-works', 'manager');
  const control = `${program.address}/simulated/control`;
  const order = { operation: 'ListAssetClasses', kind: 'ThrottlingException', delay: 20 };
  // Empties the journal after the sign-in, because the comparison at the end also checks the
  // number of entries.
  await fetch(`${control}/journal`, { method: 'DELETE' });
  await fetch(`${control}/orders`, { method: 'POST', body: JSON.stringify(order) });

  // The order applies to one call only: this one is refused, and the same request succeeds right
  // after.
  expect(await refusalOf(listAssetClassesRequest({ MaxResults: 3 }))).toMatchObject({ kind: order.kind });
  expect((await listAssetClassesRequest({ MaxResults: 3 }).doRequest()).data.AssetClassList).toHaveLength(3);
  expect(await (await fetch(`${control}/journal`)).json()).toMatchObject([
    { operation: 'ListAssetClasses', stage: 'beta', input: { MaxResults: 3 }, status: 429 },
    { operation: 'ListAssetClasses', status: 200 },
  ]);
});

// The alarm is ordered for a position but read from the asset above it, so the state must also
// pass through the aggregation. No other point of `/refiner-1` may have a trouble, or the asset
// wouldn't be healthy again at the end.
test('an alarm is raised on request, and ended again', async () => {
  await program.signIn('norholm-works', 'manager');
  const alarms = `${program.address}/simulated/control/alarms`;
  const body = JSON.stringify({ position: '/refiner-1/motor' });
  const refiner = { SitePath: '/plant/stock-preparation', AssetPath: '/refiner-1' };
  const stateOf = async () => (await getAssetRequest(refiner).doRequest()).data.Asset.State;
  await fetch(alarms, { method: 'POST', body });
  expect(await stateOf()).toBe('ALARM');
  // The new notification is expected at the head of the list, still unseen.
  expect((await listNotificationsRequest().doRequest()).data.NotificationList[0]).toMatchObject({
    AssetPath: '/refiner-1/motor',
    Type: 'ALARM',
    Seen: 0,
  });
  await fetch(alarms, { method: 'DELETE', body });
  expect(await stateOf()).toBe('HEALTHY');
});

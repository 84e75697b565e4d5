import { afterAll, beforeAll, beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { hostConsole } from '../../../../simulators/console/page/console-host';
import { openConsolePage, signOutOfConsole } from '../../../../simulators/console/page/console-page';
import { consoleSession } from '../../../../simulators/console/session';
import { hostOfRegion } from './console-region';
import { fetchQuentaMetadata } from './fetch-quenta-metadata';

const request = { packageName: '@orvanta/kelvraui-widget-app-layout', majorVersion: '3' };
const control = '/simulated/control';

/** What the service answers next, instead of the truth. */
async function order(answer: object) {
  const body = JSON.stringify({ operation: 'GetPackageMetadata', ...answer });
  await fetch(`${control}/orders`, { method: 'POST', body });
}

// The service knows another account only by the proof of its session.
beforeAll(() =>
  openConsolePage({ 'kelvrac-session-data': { ...consoleSession, accountId: '000000000002' } }),
);
afterAll(signOutOfConsole);
beforeEach(() => void vi.spyOn(console, 'warn').mockImplementation(() => {}));

test('a package for listed accounts is asked for again with the proof of the session', async () => {
  const onComplete = vi.fn().mockRejectedValue(new Error('The report is lost'));
  const { basePath } = await fetchQuentaMetadata({ ...request, onComplete });
  expect(basePath).toBe(`${location.origin}/simulated/console/package/`);
  expect(onComplete).toHaveBeenCalledExactlyOnceWith(
    expect.objectContaining({ statusCode: 200, versionId: '3.0.1' }),
  );
});

test.each([
  [{ status: 404, body: { code: 'Gone', message: 'No such version' } }, 'Gone', 'No such version'],
  [{ status: 400, body: 'no' }, 'InvalidResponseError', 'Response body is not valid JSON: no'],
  [
    { status: 200, body: { basePath: 'https://x' } },
    'InvalidResponseError',
    'Invalid metadata structure in response body',
  ],
])('the answer %j fails as %s, and is reported once', async (answer, name, message) => {
  await order(answer);
  const onComplete = vi.fn();
  const { status } = answer;
  await expect(fetchQuentaMetadata({ ...request, onComplete })).rejects.toMatchObject({
    name,
    message,
    status,
  });
  expect(onComplete).toHaveBeenCalledExactlyOnceWith(
    expect.objectContaining({ statusCode: status, error: expect.objectContaining({ name }) }),
  );
});

test('a service that fails now and then is asked again', async () => {
  await order({ status: 500 });
  await order({
    status: 200,
    body: { basePath: 'https://a.example/b/', versionId: '1', metadata: { module: {} } },
  });
  const { basePath } = await fetchQuentaMetadata({ ...request, onComplete: vi.fn() });
  // The console's own network has the same files.
  expect(basePath).toBe(`https://${location.hostname}/b/`);
});

test('a metrics function that fails costs the console none of its other reports', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const reports = hostConsole(window);
  onTestFinished(reports.leave);
  const vistrel = vi.fn(() => {
    throw new Error('Made for another page');
  });
  Object.assign(window, { vistrel });
  await fetchQuentaMetadata(request);
  await expect
    .poll(() => new Set(reports.get().map(({ to }) => to)))
    .toEqual(new Set(['Client log', 'Broker']));
  expect(vistrel).toHaveBeenCalledOnce();
});

test.each([
  ['north-1', 'global.kelvra-console.example'],
  ['government-2', 'government-2.console.kelvra-government.example'],
  ['constructor', 'global.kelvra-console.example'],
  ['evil.example/', 'global.kelvra-console.example'],
])('the region %s is served by %s', (region, host) => {
  expect(hostOfRegion(region)).toBe(host);
});

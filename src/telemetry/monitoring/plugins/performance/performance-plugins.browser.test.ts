import { expect, test, vi } from 'vitest';
import { type LCPMetricWithAttribution, onLCP } from 'web-vitals/attribution';
import { startFixtureClient } from '../../fixture-client';
import { serviceAddress } from '../../service-addresses';

// A test's frame has no largest paint of its own.
vi.mock('web-vitals/attribution', () => ({ onLCP: vi.fn(), onFID: vi.fn(), onCLS: vi.fn() }));

test('the largest paint names the events of its picture and of the page, and batches are no resources', async () => {
  performance.clearResourceTimings();
  const { events, details } = startFixtureClient({ telemetries: ['performance'] });
  const picture = `${location.origin}/pump.png`;
  const own = [
    `${serviceAddress('dataPlane', 'local')}/appmonitors/a`,
    `${serviceAddress('identityPool', 'far')}/`,
  ];
  for (const address of [...own, `${picture}?Signature=f00`]) await (await fetch(address)).blob();
  await expect.poll(() => details('resource')).toMatchObject([{ fileType: 'image', targetUrl: picture }]);

  const [lcpResourceEntry] = performance.getEntriesByName(`${picture}?Signature=f00`);
  const metric = { value: 900, attribution: { url: lcpResourceEntry?.name, lcpResourceEntry } };
  vi.mocked(onLCP).mock.lastCall?.[0](metric as LCPMetricWithAttribution);
  const [navigation] = events('navigation');
  expect(navigation?.details).toMatchObject({ navigationTimingLevel: 2, initiatorType: 'navigation' });
  expect(details('largest_contentful_paint')[0].attribution).toEqual({
    url: picture,
    lcpResourceEntry: events('resource')[0]?.id,
    navigationEntry: navigation?.id,
  });
});

test('a platform without navigation entries is timed by its older record', async () => {
  vi.spyOn(performance, 'getEntriesByType').mockReturnValue([]);
  const { details } = startFixtureClient({ telemetries: [['performance', { ignore: () => true }]] });
  const { loadEventEnd, navigationStart } = performance.timing;
  await expect
    .poll(() => details('navigation'))
    .toMatchObject([
      { navigationTimingLevel: 1, redirectStart: 0, duration: loadEventEnd - navigationStart },
    ]);
});

test('resources beyond their limit leave the session its other events', async () => {
  performance.clearResourceTimings();
  for (const name of ['a.css', 'b.woff2', 'c.js']) await (await fetch(`/${name}`)).blob();
  await expect.poll(() => performance.getEntriesByType('resource')).toHaveLength(3);
  const { details } = startFixtureClient({
    telemetries: [['performance', { resourceLimit: 2 }]],
    recordResourceUrl: false,
  });
  await expect
    .poll(() => details('resource').map(({ fileType, targetUrl }) => [fileType, targetUrl]))
    .toEqual([
      ['stylesheet', undefined],
      ['font', undefined],
    ]);
});

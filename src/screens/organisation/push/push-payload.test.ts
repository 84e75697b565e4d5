/*
 * Checks the way from an Android push to a notification record, and the log events left by pushes
 * that yield none. The first test runs parser and converter in turn, the second hands the
 * converter payloads that need no parsing.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { logNotificationEvent } from '#src/telemetry/log/device-events';
import { notificationFromPushPayload, parseAndroidPushPayload } from './push-payload';

vi.mock('#src/telemetry/log/device-events', () => ({ logNotificationEvent: vi.fn() }));
// The second test compares the whole list of events, so calls from an earlier case would break it.
beforeEach(() => void vi.mocked(logNotificationEvent).mockClear());

// The doubled slash in the site's path shrinks to one, while the position's id has its doubled
// slash before the last part.
test.each([
  ['asset:/p//s/@asset/a//b', { PositionId: '/p/s/@asset/a//b' }],
  ['gateway:/p/s/@gateway//GW1', { GatewayId: 'GW1', PositionId: undefined }],
])('a push about %s names it as the store does', (resource, names) => {
  const push = parseAndroidPushPayload({
    type: 'alarm',
    uuid: 'n-1',
    date: '1700000000000',
    origin: JSON.stringify({ resource }),
    arguments: '{"assetDisplayName":"Pump"}',
    wasTapped: true,
  });
  expect(notificationFromPushPayload(push)).toEqual({
    Id: 'n-1',
    Timestamp: 1_700_000_000_000,
    Type: 'ALARM',
    Seen: 0,
    Arguments: { assetDisplayName: 'Pump' },
    ...names,
  });
});

// A wrong type ends the conversion before the origin is looked at, hence the single event.
test.each([
  [{ type: 'news' }, ['NOTIFICATION_INVALID_TYPE']],
  [{ type: 'ALARM' }, ['NOTIFICATION_INVALID_PATH', 'NOTIFICATION_INVALID_ORIGIN']],
  [
    { type: 'ALARM', origin: { resource: 'device:x' } },
    ['NOTIFICATION_INVALID_PATH', 'NOTIFICATION_INVALID_ORIGIN'],
  ],
])('the push %j makes no sense, and the log says why', (push, events) => {
  expect(notificationFromPushPayload(push)).toBeUndefined();
  expect(vi.mocked(logNotificationEvent).mock.calls.map(([{ type }]) => type)).toEqual(events);
});

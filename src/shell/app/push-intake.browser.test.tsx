/*
 * Feeds pushes through a stubbed Android shell into `PushIntake` and records what reaches the
 * handler. The handler is set before the first render, so the push that started the app can be
 * delivered at once.
 */
import { expect, test, vi } from 'vitest';
import { render } from 'vitest-browser-react';
import type { AndroidPushPayload } from '#src/platform/phone-shell';
import { setPushNotificationHandler } from '#src/screens/organisation/push/push-handler';
import { PushIntake } from './push-intake';

test('the push that started the app and those that follow arrive once, and a damaged one harms nobody', async () => {
  const toPush = (gateway: string, wasTapped: boolean): AndroidPushPayload => {
    const origin = JSON.stringify({ resource: `gateway:/r/@gateway//${gateway}` });
    return { type: 'OFFLINE', uuid: gateway, date: '1', origin, wasTapped };
  };
  let push: (payload: AndroidPushPayload) => void = () => {};
  const androidPush = {
    getInitialPushPayload: async () => toPush('g1', true),
    onNotification: (listener: typeof push) => (push = listener),
  };
  vi.stubGlobal('phoneShell', { platformId: 'android', exec() {}, androidPush });
  const arrived: unknown[] = [];
  setPushNotificationHandler((notification, wasTapped) => arrived.push([notification?.GatewayId, wasTapped]));

  const { unmount } = await render(<PushIntake />);
  // The subscription belongs to the module, not the component: mounting again must neither
  // subscribe twice nor fetch `g1` a second time.
  await unmount();
  await render(<PushIntake />);
  const print = vi.spyOn(console, 'error').mockReturnValue();
  // The origin is cut off in the middle of its JSON, so this push is reported and dropped. The
  // next one has no type and is skipped without a report, hence a single error for the two.
  push({ ...toPush('g2', false), origin: '{"resource' });
  push({ wasTapped: false });
  push(toPush('g3', false));
  expect(print).toHaveBeenCalledOnce();
  expect(arrived).toEqual([
    ['g1', true],
    ['g3', false],
  ]);
  vi.unstubAllGlobals();
});

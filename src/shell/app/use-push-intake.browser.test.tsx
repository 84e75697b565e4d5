/*
 * Follows pushes through sign-in, sign-out and a change of project, with a stubbed Android shell.
 * Setting a handler plays the part of signing in, and removing it that of signing out. The steps
 * build on each other: the hook subscribes once for the module, and `arrived` collects across the
 * whole test.
 */
import { expect, test, vi } from 'vitest';
import { renderHook } from 'vitest-browser-react';
import { FixtureProgram, fixtureProject, signInToFixture } from '#src/context/fixture-program';
import type { AndroidPushPayload } from '#src/platform/phone-shell';
import { getHistory } from '#src/routing/hash-history';
import { routes, topRoutes } from '#src/routing/routes';
// Loaded beforehand, as a busy machine takes its time for that.
import '#src/screens/organisation/push/push-payload';
import { setPushNotificationHandler } from '#src/screens/organisation/push/push-handler';
import { updateUserConfig } from '#src/store/slices/user-config';
import { usePushIntake } from './use-push-intake';

const toPush = (
  uuid: string,
  wasTapped: boolean,
  resource = `gateway:/r/@gateway//${uuid}`,
): AndroidPushPayload => ({
  type: 'OFFLINE',
  uuid,
  date: '1',
  origin: JSON.stringify({ resource }),
  wasTapped,
});

test('pushes arrive once, a tapped one also after the sign-in, but never in another project', async () => {
  let push: (payload: AndroidPushPayload) => void = () => {};
  const androidPush = {
    getInitialPushPayload: async () => toPush('g1', true),
    onNotification: (listener: typeof push) => (push = listener),
  };
  vi.stubGlobal('phoneShell', { platformId: 'android', exec() {}, androidPush });
  const print = vi.spyOn(console, 'error').mockReturnValue();
  const arrived: unknown[] = [];
  const signIn = () =>
    setPushNotificationHandler((notification, wasTapped) =>
      arrived.push([notification?.GatewayId, wasTapped]),
    );
  /** Each push is read in its turn: once a damaged one has been reported, those before it have arrived. */
  async function readAll() {
    const reports = print.mock.calls.length;
    // The broken JSON of the origin makes `deliver` report an error, which serves as the marker to
    // wait for.
    push({ ...toPush('g', false), origin: '{"resource' });
    await vi.waitFor(() => expect(print).toHaveBeenCalledTimes(reports + 1));
  }

  const store = signInToFixture();
  const { unmount } = await renderHook(usePushIntake, { wrapper: FixtureProgram });
  await readAll();
  // Nobody has taken the tapped `g1` yet. Unmounting runs the cleanup that forgets a waiting tap,
  // so it is absent from the first expectation below.
  await unmount();
  signIn();
  const { act } = await renderHook(usePushIntake, { wrapper: FixtureProgram });
  // A push without a type is ignored silently and adds no report to those that `readAll` counts.
  push({ wasTapped: false });
  push(toPush('g2', false));
  await readAll();
  expect(arrived).toEqual([['g2', false]]);

  setPushNotificationHandler(undefined);
  // Tapped while no handler is set, this push waits and is handed over as soon as `signIn` sets
  // one.
  push(toPush('g3', true));
  await readAll();
  signIn();
  expect(arrived).toEqual([
    ['g2', false],
    ['g3', true],
  ]);

  setPushNotificationHandler(undefined);
  push(toPush('g4', true));
  await readAll();
  // The new project name changes the effect's dependency, and its cleanup drops the waiting `g4`.
  // The count therefore stays at 2 after the next sign-in.
  await act(() => store.dispatch(updateUserConfig({ ...fixtureProject, projectName: 'other' })));
  signIn();
  expect(arrived).toHaveLength(2);

  // From the list of projects, a tapped push that names a position must also move the page to that
  // position's details.
  getHistory().push(topRoutes.projects.url());
  push(toPush('a1', true, 'asset:/r/@asset/pump/motor'));
  await readAll();
  expect(routes.positionDetails.match(getHistory().location.pathname)).toBe(true);
  vi.unstubAllGlobals();
});

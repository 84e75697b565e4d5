/*
 * Runs position changes against a fixture service and checks what reaches it: the order of saves,
 * their end with the session, and how earlier edits are made again on stale answers. One service
 * is shared by the tests, and each signs in with its own handler before it sends anything.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { toAssetId } from '#src/model/identifiers';
import type { Asset } from '#src/model/wire-records';
import { updateUserConfig } from '#src/store/slices/user-config';
import { changePosition } from './change-stored';
import { startFixtureService, userConfig } from './fixture-service';

let service: Awaited<ReturnType<typeof startFixtureService>>;
beforeAll(async () => {
  service = await startFixtureService();
});
afterAll(() => service.stop());

/** The service takes its time for the name "First". */
function signIn() {
  const names: string[] = [];
  // The promise below runs its callback at once, so by the time this is returned it is the
  // function that releases "First".
  let answerFirst = () => {};
  const held = new Promise<void>((resolve) => (answerFirst = resolve));
  service.signIn(async ({ path, body }) => {
    const { Asset } = JSON.parse(body);
    if (path?.endsWith('GetAsset')) return { body: { Asset: { SitePath: '/r', AssetPath: '/a/p' } } };
    if (Asset.DisplayName === 'First') await held;
    // Noted only after the wait, so the list tells the order in which saves are answered, not the
    // order of arrival.
    names.push(Asset.DisplayName);
    return { body: { Asset } };
  });
  return { names, answerFirst };
}

function rename(AssetPath: string, DisplayName: string) {
  return changePosition({ Id: toAssetId({ SitePath: '/r', AssetPath }) }, () => ({
    DisplayName,
  })).doRequest();
}

test('the saves of a record wait for one another, but for those of no other', async () => {
  const { names, answerFirst } = signIn();
  const saves = [rename('/a/p', 'First'), rename('/a/p', 'Second')];
  // "First" is still held here. If all records shared one queue, this would never return, and the
  // release below would not be reached.
  await rename('/a/q', 'Other');
  answerFirst();
  await Promise.all(saves);
  expect(names).toEqual(['Other', 'First', 'Second']);
});

test('a save that waits ends with its session', async () => {
  const { names, answerFirst } = signIn();
  const saves = [rename('/a/p', 'First'), rename('/a/p', 'Second')];
  // The two requests are the reading and the saving for "First"; "Second" waits and has sent
  // nothing yet.
  await expect.poll(() => service.received).toHaveLength(2);
  service.store.dispatch(updateUserConfig({ ...userConfig, projectName: 'b' }));
  answerFirst();
  // Saves may reject once their session is over, and that must not fail the test.
  await Promise.allSettled(saves);
  expect(names).toEqual(['First']);
});

test('edits in a row keep one another while the service tells what was before, and what others have changed', async () => {
  const paths = { SitePath: '/r', AssetPath: '/a/p' };
  const states: Asset[] = [{ ...paths, DisplayName: 'Old' }];
  /** The state that the next reading gets. */
  let told: Asset | undefined = states[0];
  service.signIn(({ path, body }) => {
    if (path?.endsWith('GetAsset')) return { body: { Asset: told } };
    const { Asset } = JSON.parse(body);
    states.push(Asset);
    return { body: { Asset } };
  });
  const edit = (changed: Asset) =>
    changePosition({ Id: toAssetId(paths) }, ({ DisplayName, Make, Model }) => ({
      DisplayName,
      Make,
      Model,
      ...changed,
    })).doRequest();

  await edit({ DisplayName: 'New' });
  // The service still tells "Old", which is what the first edit had found, so "New" is put in
  // again before this edit is sent.
  await edit({ Make: 'Make' });
  // Between the first two, with something that no edit has touched.
  told = { ...states[1], State: 'ALARM' };
  // The service now knows "New" but not the make. Only the make equals what was there before its
  // edit, so only that is made again.
  await edit({ Model: 'Model' });
  expect(states.at(-1)).toEqual({ ...paths, DisplayName: 'New', Make: 'Make', Model: 'Model' });

  // This name equals nothing that an earlier edit had found, so it counts as newer and stays.
  told = { ...states.at(-1), DisplayName: "A colleague's" };
  await edit({ Make: undefined });
  // The service still tells the make that the last edit removed. The removal is kept as a field
  // with the value undefined, and so can be repeated.
  await edit({ Model: 'Other' });
  expect(states.at(-1)).toEqual({ ...paths, DisplayName: "A colleague's", Model: 'Other' });
});

test('what an edit has taken back stays so', async () => {
  let stored: Asset = { SitePath: '/r', AssetPath: '/a/fan' };
  service.signIn(({ path, body }) => {
    if (!path?.endsWith('GetAsset')) stored = JSON.parse(body).Asset;
    return { body: { Asset: stored } };
  });
  // Before the third edit the model is absent, just as before the first, so the first edit puts
  // "42" back. The second had found "42" and removes it again: this works only because changes are
  // repeated oldest first.
  const edits: Asset[] = [{ Model: '42' }, { Model: undefined, SerialNumber: '42' }, { DisplayName: 'Fan' }];
  for (const changed of edits) {
    await changePosition({ Id: toAssetId(stored) }, ({ Model, SerialNumber }) => ({
      Model,
      SerialNumber,
      ...changed,
    })).doRequest();
  }
  expect(stored).toEqual({ SitePath: '/r', AssetPath: '/a/fan', SerialNumber: '42', DisplayName: 'Fan' });
});

/*
 * Drives photo uploads in a browser against a fixture service, and checks what the user is told,
 * what gets registered and what stays unsent. `upload` sets the shared pending upload, which the
 * rendered `ImageUploader` picks up. `serve` answers the steps of an upload, which are address,
 * store and registration, and lets a test break or delay one of them. The shared state lives
 * outside the components, so a test can unmount the program and show it again, as happens between
 * two sessions.
 */
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { FixtureProgram, fixtureProject, signInToFixture } from '#src/context/fixture-program';
import { ApiErrorType } from '#src/model/api-error';
import { toAssetId } from '#src/model/identifiers';
import { answerRequests, loseConnection, refusal } from '#src/service/fixture-fetch';
import { sleep } from '#src/shared/sleep';
import { addApiError } from '#src/store/slices/api-errors';
import { addFlags } from '#src/store/slices/feature-flags';
import { signOut, updateAuthIdentity } from '#src/store/slices/identity';
import { FlashAlerts } from '#src/widgets/states/flash-alerts';
import { addPhoto } from './add-photo';
import { ImageUploader } from './image-uploader';
import { imageUploadHeaders } from './object-store';
import { getUploadImageData, setUploadImageData } from './pending-upload';
import { sendImages } from './send-images';
import { leftBehind, unsentUploads } from './unsent-uploads';
import { imageUploadTimeout } from './use-image-upload';

/**
 * Five bytes, which is the `content-length` that the last test expects.
 */
const ImageBlob = new Blob(['photo'], { type: 'image/jpg' });

/**
 * All photos are the same object, so a test tells them apart just by the ids that `serve` hands
 * out.
 */
function upload(count: number, PositionId = 'bearing') {
  const image = { ImageBlob, ImageUrl: '', ImageName: '', ImageSize: ImageBlob.size };
  setUploadImageData({ PositionId, ImageData: Array.from({ length: count }, () => image) });
}

/**
 * For the address, `number` counts those given out before; for the other steps it includes the
 * present request, and so starts at 1.
 */
type Step = (request: Request, number: number) => unknown;

/**
 * Each step may throw, wait or return nothing. `register` runs before the photo is recorded and
 * `answer` after it: a connection lost in `answer` leaves a photo registered that the sender takes
 * for failed.
 */
function serve({
  address,
  store,
  register,
  answer,
}: Partial<Record<'address' | 'store' | 'register' | 'answer', Step>> = {}) {
  const count = { addresses: 0, stores: 0, registrations: 0 };
  // Entries such as 'bearing 1', position and image id, in the order of registration. The array is
  // returned while still empty and fills up later, so tests poll it.
  const registered: string[] = [];
  answerRequests({
    'position-image-presigned-urls': (_, request) =>
      address?.(request, count.addresses) ?? {
        UploadImageUrl: '/store',
        PositionImageId: String(++count.addresses),
      },
    store: (_, request) => store?.(request, ++count.stores),
    'position-image-associations'({ PositionId, PositionImageId } = {}, request) {
      // The question for earlier registrations. It gives back the ids of all that is registered,
      // whatever was asked for.
      if (request.method === 'GET') {
        return {
          PositionImageAssociations: registered.map((entry) => ({ PositionImageId: entry.split(' ')[1] })),
        };
      }
      count.registrations += 1;
      // If this throws, the lines below don't run, and the photo stays unregistered.
      register?.(request, count.registrations);
      registered.push(`${PositionId} ${PositionImageId}`);
      return answer?.(request, count.registrations);
    },
  });
  return registered;
}

/**
 * Never answers, but rejects when the request is aborted, as a real `fetch` does.
 */
const hang = ({ signal }: Request) =>
  new Promise((_, reject) => signal.addEventListener('abort', () => reject(signal.reason)));
const flash = (text: string) => page.getByText(text).first();
const show = () =>
  render(
    <>
      <ImageUploader />
      <FlashAlerts />
    </>,
    { wrapper: FixtureProgram },
  );

const store = signInToFixture();

/**
 * Puts the refusal into the store as if a request had met an expired session.
 */
function expireSession() {
  const refused = { type: ApiErrorType.ACCESS_DENIED, errorCode: 'INVALID_AUTH_SESSION' };
  store.dispatch(addApiError({ ...refused, target: 'fes:v1/ListAssets', body: {} }));
}

// Failures are provoked here, so `console.error` is kept quiet. The flag is set for the account of
// the fixture project.
beforeEach(() => {
  vi.spyOn(console, 'error').mockReturnValue();
  signInToFixture().dispatch(
    addFlags({ accountId: fixtureProject.kelvraAccountId, featureFlags: ['imageCapture'] }),
  );
});

test('the progress rises with every image, until the success takes its place', async () => {
  // Does nothing until the second photo reaches the store and puts its own resolver here.
  let release = () => {};
  const registered = serve({
    store: (_, number) =>
      (number === 2 &&
        new Promise<void>((resolve) => {
          release = resolve;
        })) ||
      undefined,
  });
  await show();
  upload(2);
  // One of two photos is through and the second is held back: 1 / 2 * 100.
  await expect.element(page.getByText('50%').first()).toBeVisible();
  await expect
    .poll(() => {
      // Called at every poll, because the second request may not have come yet at the first.
      // Resolving a promise again has no effect.
      release();
      return registered;
    })
    .toEqual(['bearing 1', 'bearing 2']);
  await expect.element(flash('Images uploaded successfully')).toBeVisible();
  await expect.element(page.getByRole('progressbar')).not.toBeInTheDocument();
  expect(getUploadImageData()).toBeUndefined();
});

// The second of three photos fails. Lost at the store, it needs a new address, so id 2 is never
// registered and the rest become 3 and 4. Lost at the registration, its bytes are already stored
// and it keeps id 2. With only the answer lost, 2 is registered already and must not come again.
test.each([
  ['store', ['bearing 1', 'bearing 3', 'bearing 4']],
  ['register', ['bearing 1', 'bearing 2', 'bearing 3']],
  ['answer', ['bearing 1', 'bearing 2', 'bearing 3']],
])('what breaks off at the step "%s" can be tried again, and no image comes twice', async (step, all) => {
  const registered = serve({
    [step]: (_: Request, number: number) => (number === 2 ? loseConnection() : undefined),
  });
  await show();
  upload(3);
  await expect.element(flash('Error uploading images')).toBeVisible();
  // Photos go one after the other, so a failure at the second leaves one registered, or two if
  // merely the answer was lost.
  expect(registered).toEqual(all.slice(0, step === 'answer' ? 2 : 1));
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect.element(flash('Images uploaded successfully')).toBeVisible();
  expect(registered).toEqual(all);
});

test('the photos of several positions wait under one message, however long, and all go at the next try', async () => {
  // Time still runs on by itself, so polling works, but the test can also jump ahead.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'], shouldAdvanceTime: true });
  onTestFinished(() => void vi.useRealTimers());
  const store = vi.fn<Step>(loseConnection);
  const registered = serve({ store });
  await show();
  // Waits for each photo to be put aside before the next upload, which would otherwise cancel the
  // running one.
  for (const [index, position] of ['bearing', 'motor'].entries()) {
    upload(1, position);
    await expect.poll(() => unsentUploads.get()).toHaveLength(index + 1);
  }
  const retry = page.getByRole('button', { name: 'Try again' });
  await expect.element(retry).toBeEnabled();
  // One hour. A message with a time limit would be gone by now, and the button with it.
  await vi.advanceTimersByTimeAsync(3_600_000);
  store.mockReturnValue(undefined);
  await retry.click();
  // Ids 1 and 2 went to the attempts that failed.
  await expect.poll(() => registered).toEqual(['bearing 3', 'motor 4']);
  await expect.element(retry).not.toBeInTheDocument();
});

test('the photos of a position that is gone are not kept', async () => {
  // A refusal, unlike a lost connection, leaves nothing to try again.
  serve({ address: () => refusal('AP_RESOURCE_NOT_FOUND') });
  await show();
  upload(1);
  await expect.element(flash('Error uploading images')).toBeVisible();
  expect(unsentUploads.get()).toEqual([]);
});

// `expired` tells a session that ran out from a deliberate sign-out, and `next` is who signs in
// afterwards. The ids start at 3 because the first two tries have used up 1 and 2.
test.each([
  {
    name: 'are sent when the same user is back',
    expired: true,
    next: 'anna',
    later: ['bearing 3', 'motor 4'],
  },
  { name: 'are gone when somebody else signs in', expired: true, next: 'ben', later: [] },
  { name: 'are gone when the user has signed out', expired: false, next: 'anna', later: [] },
])('photos whose session has ended $name', async ({ expired, next, later }) => {
  const signInAs = (Name: string) =>
    store.dispatch(updateAuthIdentity({ sessionToken: Name, user: { Name } }));
  signInAs('anna');
  // The first photo fails and is kept, the second still hangs when the session ends. This covers
  // both unsent and running uploads; later requests succeed.
  const storeImage = vi.fn<Step>().mockImplementationOnce(loseConnection).mockImplementationOnce(hang);
  const registered = serve({ store: storeImage });
  const screen = await show();
  upload(1);
  await expect.poll(() => unsentUploads.get()).toHaveLength(1);
  upload(1, 'motor');
  await expect.poll(() => storeImage).toHaveBeenCalledTimes(2);

  if (expired) expireSession();
  // Lets the program react to the expiry before it is unmounted.
  await sleep(0);
  await screen.unmount();
  store.dispatch(signOut());
  // A session whose user isn't known yet: nothing may come back before it is clear whose photos
  // they are.
  store.dispatch(updateAuthIdentity({ sessionToken: 'new' }));
  await show();
  expect(unsentUploads.get()).toEqual([]);
  signInAs(next);
  // Empties in all three cases, whether the photos are taken over or dropped.
  await expect.poll(() => leftBehind.get().uploads).toEqual([]);
  const unsent = () => [getUploadImageData(), ...unsentUploads.get()];
  // `[undefined]` means that no upload is pending and none is left unsent.
  await expect.poll(() => [registered, unsent()]).toEqual([later, [undefined]]);
});

test('a photo that is being taken when the session expires is sent when the same user is back', async () => {
  // Replaced when the camera opens; calling it then delivers the picture.
  let shoot = (_: string) => {};
  vi.stubGlobal('phoneShell', {
    platformId: 'android',
    dialogs: { confirm: async () => 1 },
    camera: { getPicture: () => new Promise((resolve) => (shoot = resolve)), cleanUp: async () => {} },
    files: { read: async () => new Uint8Array(3) },
  });
  onTestFinished(() => void Reflect.deleteProperty(globalThis, 'phoneShell'));
  const signIn = () => store.dispatch(updateAuthIdentity({ sessionToken: 'new', user: { Name: 'anna' } }));
  signIn();
  const registered = serve();
  const screen = await show();
  // Not awaited here, as the camera stays open beyond the end of the session.
  const photo = addPhoto(toAssetId({ SitePath: '/r/hall', AssetPath: '/pump/bearing' }));
  expireSession();
  await sleep(0);
  await screen.unmount();
  store.dispatch(signOut());
  shoot('file');
  await photo;
  // The end of the session has taken the promise over, so `addPhoto` no longer finds it among its
  // own and sets no upload.
  expect(getUploadImageData()).toBeUndefined();
  signIn();
  await show();
  await expect.poll(() => registered).toEqual([expect.stringMatching(/ 1$/)]);
});

test('a newer upload cancels the one that runs, whose photos follow it', async () => {
  const store = vi.fn<Step>().mockImplementationOnce(hang);
  const registered = serve({ store });
  await show();
  upload(1);
  await expect.poll(() => store).toHaveBeenCalled();
  upload(1, 'motor');
  // Id 1 was spent on the canceled try. The newer upload goes first, and the older photo gets a
  // fresh id after it.
  await expect.poll(() => registered).toEqual(['motor 2', 'bearing 3']);
});

test('an upload that ends while it looks for an earlier registration makes none', async () => {
  const controller = new AbortController();
  const calls = answerRequests({
    'position-image-associations'() {
      // Aborts while the answer is on its way, between the question and the registration that
      // would follow.
      controller.abort();
      return { PositionImageAssociations: [] };
    },
  });
  // The id marks a photo whose bytes are stored, so sending starts with the question whether it is
  // registered.
  const image = { ImageBlob, ImageUrl: '', ImageName: '', ImageSize: ImageBlob.size, PositionImageId: '1' };
  const options = { userConfig: fixtureProject, signal: controller.signal, onStored() {} };
  // The photo comes back as still to be sent.
  expect(await sendImages({ PositionId: 'bearing', ImageData: [image] }, options)).toEqual([image]);
  expect(calls.map(({ method }) => method)).toEqual(['GET']);
});

test('an upload that hangs is given up after two minutes', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'], shouldAdvanceTime: true });
  onTestFinished(() => void vi.useRealTimers());
  const store = vi.fn<Step>(hang);
  serve({ store });
  await show();
  upload(1);
  // The clock may jump only when the request hangs, so that the time runs out in the middle of the
  // upload.
  await expect.poll(() => store).toHaveBeenCalled();
  vi.advanceTimersByTime(imageUploadTimeout);
  await expect.element(flash('Image upload canceled')).toBeVisible();
  expect(getUploadImageData()).toBeUndefined();
});

test('the object store is told owner, place and key, except in a demonstration', () => {
  const headersAt = (stage: 'mock' | 'beta' | 'prod', key?: string) =>
    imageUploadHeaders(ImageBlob, { ...fixtureProject, stage }, '/r/hall', '/pump/b', key);
  // Even a key adds nothing here, as the stage is looked at first.
  expect(headersAt('mock', 'key')).toEqual({});
  // Without a key there are no encryption headers. The slashes in the paths are escaped, because
  // the tags are joined like a query string.
  expect(headersAt('beta')).toEqual({
    'content-type': 'image/jpg',
    'content-length': '5',
    'x-orvanta-expected-bucket-owner': '000000000001',
    'x-orvanta-tagging': 'customerAccountId=000000000000&sitePath=%2Fr%2Fhall&positionPath=%2Fpump%2Fb',
  });
  // The context travels as JSON in base64, and is decoded here to compare its text.
  expect(atob(headersAt('prod', 'key')['x-orvanta-server-side-encryption-context'] ?? '')).toBe(
    '{"kelvra:vantorix:qrid":"qrid:kelvra:vantorix:local:000000000000:project/mill"}',
  );
});

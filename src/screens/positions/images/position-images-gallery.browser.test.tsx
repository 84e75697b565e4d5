/*
 * Checks the gallery of a position's photos together with its full-screen viewer. `show` renders
 * it over a fixture service whose photos are an array of ids owned by the test: changing that
 * array plays a colleague's part, and deleting in the page changes it too. No `ImageUploader` is
 * rendered, so tests set the state of an upload by hand. Importing `./dialogs` makes the viewer
 * available to the program.
 */
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { FixtureProviders, fixtureHall, signInToFixture } from '#src/context/fixture-program';
import { mainLayoutElementId } from '#src/model/app-config';
import { toPositionRecord } from '#src/model/record-converters';
import { getHistory } from '#src/routing/hash-history';
import { answerRequests, loseConnection } from '#src/service/fixture-fetch';
import { showError } from '#src/store/flash-messages';
import { setAccessRights } from '#src/store/slices/access-rights';
import { getStore } from '#src/store/store';
import { FlashAlerts } from '#src/widgets/states/flash-alerts';
import './dialogs';
import {
  getUploadImageData,
  ImageUploadState,
  setUploadImageData,
  setUploadImageState,
} from './pending-upload';
import { PositionImagesGallery } from './position-images-gallery';
import { keepUnsent, unsentUploads } from './unsent-uploads';

const position = toPositionRecord({ SitePath: '/r/hall', AssetPath: '/pump/bearing' });
const button = (name: string) => page.getByRole('button', { name, exact: true });
const see = (text: string) => expect.element(page.getByText(text).first()).toBeVisible();
const picture = page.getByRole('dialog').getByAltText('Sensor');
/**
 * Matches the end of the address: `/full-b` for photo b, where its thumbnail would have `small-b`.
 */
const expectPicture = (id: string) =>
  expect.element(picture).toHaveAttribute('src', expect.stringMatching(`/full-${id}$`));

/**
 * With READ alone, the buttons to delete and to add are missing.
 */
function grant(ASSET: 'READ' | 'WRITE') {
  signInToFixture().dispatch(setAccessRights({ currentLocationId: fixtureHall.Id, accessRights: { ASSET } }));
}

beforeEach(() => {
  grant('WRITE');
  // An address without a fragment, so that no viewer is open at the start.
  getHistory().push('/positions/p');
});

/** `beforeAnswer` gets the id of the one image that was asked for, if it was one. */
async function show(ids: string[], beforeAnswer?: (id: string | null) => unknown) {
  // Each initial id answers at a route of its own and takes itself out of the caller's array.
  const remove = (id: string) => () => void ids.splice(ids.indexOf(id), 1);
  answerRequests({
    async 'position-image-associations'(_, { url }) {
      // Null when the whole list is asked for.
      const asked = new URL(url).searchParams.get('image-id');
      // A test can hold the answer back here, or let it fail by throwing.
      await beforeAnswer?.(asked);
      // Reads `ids` after the wait, so the answer shows the photos as they are by then. The id
      // 'new' comes without a thumbnail address.
      return {
        PositionImageAssociations: (asked ? ids.filter((id) => id === asked) : ids).map(
          (PositionImageId) => ({
            PositionImageId,
            DownloadOriginalImageUrl: `full-${PositionImageId}`,
            DownloadThumbnailImageUrl: PositionImageId === 'new' ? undefined : `small-${PositionImageId}`,
          }),
        ),
      };
    },
    ...Object.fromEntries(ids.map((id) => [id, remove(id)])),
  });
  await render(
    <>
      <FlashAlerts />
      <main id={mainLayoutElementId}>
        <PositionImagesGallery position={position} />
      </main>
    </>,
    { wrapper: FixtureProviders },
  );
}

/**
 * Starts at 100, so a positive number moves to the right, which means one photo back.
 */
function swipe(pixels: number) {
  for (const [type, screenX] of [
    ['touchstart', 100],
    ['touchend', 100 + pixels],
  ]) {
    document.dispatchEvent(Object.assign(new Event(String(type)), { changedTouches: [{ screenX }] }));
  }
}

test('the viewer starts at the clicked photo, goes round by keys, buttons and swipes, and keeps the focus', async () => {
  grant('READ');
  await show(['a', 'b', 'c']);
  await button('Thumbnail').last().click();
  await expectPicture('c');
  await userEvent.keyboard('{ArrowRight}');
  // From the last photo on to the first.
  await expectPicture('a');
  await button('Previous').click();
  await expectPicture('c');
  // One pixel short of a swipe. Had it counted, the next one would end at a and not at b.
  swipe(29);
  swipe(30);
  await expectPicture('b');
  expect(button('Delete').query()).toBeNull();
  // Without the right to delete there are three buttons. From Previous, which was clicked last,
  // the focus passes Next and Close and comes round again.
  await userEvent.keyboard('{Tab}{Tab}{Tab}');
  await expect.element(button('Previous')).toHaveFocus();
  await userEvent.keyboard('{Escape}');
  // Closing the viewer takes its fragment out of the address.
  expect(getHistory().location.hash).toBe('');
});

// The id after the comma chooses the photo; without one the first is shown.
test.each([
  ['#fullscreenImage,b', 'b'],
  ['#fullscreenImage', 'a'],
])('the address %s opens the photo %s', async (hash, id) => {
  getHistory().push(`/positions/p${hash}`);
  await show(['a', 'b']);
  await expectPicture(id);
});

test('a lasting message leaves the way out of a photo free', async () => {
  // A duration of 0 keeps the message up, so it has to be dismissed when the test ends.
  const { dismissAlert } = await showError('position.images.error', {}, 0);
  onTestFinished(dismissAlert);
  await show(['a']);
  await button('Thumbnail').click();
  await expectPicture('a');
  // The click waits until nothing covers the button, and fails after five seconds if the message
  // lies over it.
  await page.getByRole('dialog').getByRole('button', { name: 'Close' }).click({ timeout: 5000 });
  await expect.element(picture).not.toBeInTheDocument();
});

test('photos that an upload has left are shown, also without the list, and can be removed or sent', async () => {
  onTestFinished(() => setUploadImageData(undefined));
  const photo = (ImageUrl: string) => ({ ImageBlob: new Blob(), ImageUrl, ImageName: '', ImageSize: 0 });
  keepUnsent({ PositionId: position.Id, ImageData: [photo('blurred'), photo('sharp')] });
  // The list never gets an answer, so what is seen comes from the unsent photos alone.
  await show([], () => new Promise(() => {}));
  await see('2 images have not been uploaded yet.');
  await button('Remove image').first().click();
  await button('Try again').click();
  // Trying again moves the remaining photo from the unsent ones to the pending upload.
  expect(getUploadImageData()?.ImageData).toMatchObject([{ ImageUrl: 'sharp' }]);
  expect(unsentUploads.get()).toEqual([]);
});

test('only the photo on show can be deleted', async () => {
  const ids = ['a', 'b'];
  // Photo b never arrives. While the viewer waits for it, the picture loaded last is not the one
  // chosen, so Delete must stay disabled.
  await show(ids, (id) => id === 'b' && new Promise(() => {}));
  await button('Thumbnail').first().click();
  await expectPicture('a');
  await button('Next').click();
  await expect.element(button('Delete')).toBeDisabled();
  await button('Previous').click();
  await button('Delete').click();
  await see('Successfully deleted image.');
  await see('1/5');
  expect(ids).toEqual(['b']);
});

test('a deleted photo goes as soon as the connection is back, whose loss is told once', async () => {
  // Fakes intervals only, so the polling is in the test's hands while timeouts run as usual.
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
  onTestFinished(() => void vi.useRealTimers());
  const beforeAnswer = vi.fn();
  await show(['a', 'b'], beforeAnswer);
  await button('Thumbnail').first().click();
  await expectPicture('a');
  // The next two requests for photos fail. The deletion has a route of its own and goes through.
  beforeAnswer.mockImplementationOnce(loseConnection).mockImplementationOnce(loseConnection);
  await button('Delete').click();
  await see("The server can't be reached");
  const store = await getStore();
  const newestMessage = () => store.getState().alerts[0]?.key;
  // The key of the message about the lost connection, to find out later whether another has come
  // on top.
  const told = newestMessage();
  const calls = beforeAnswer.mock.calls.length;
  // Brings on the second failure, which must stay silent; the next advance brings a request that
  // succeeds.
  await vi.advanceTimersByTimeAsync(15_000);
  await expect.poll(() => beforeAnswer.mock.calls.length).toBeGreaterThan(calls);
  await vi.advanceTimersByTimeAsync(15_000);
  await see('1/5');
  expect(newestMessage()).toBe(told);
});

test('the page takes the focus when the last photo is deleted', async () => {
  await show(['a']);
  await button('Thumbnail').click();
  await expectPicture('a');
  await button('Delete').click();
  // The thumbnail that opened the viewer is gone, so the focus can't return to it.
  await expect.element(page.getByRole('main')).toHaveFocus();
  await see('0/5');
});

test('the viewer keeps its photo when others come and go, and closes when that one is gone', async () => {
  const ids = ['a', 'b', 'c'];
  onTestFinished(() => setUploadImageState(ImageUploadState.INIT));
  async function change(gone: string, count: string) {
    ids.splice(ids.indexOf(gone), 1);
    // DONE has the gallery read the list again. Going back to INIT makes the next DONE a change
    // once more.
    setUploadImageState(ImageUploadState.DONE);
    await see(count);
    setUploadImageState(ImageUploadState.INIT);
  }
  await show(ids);
  await button('Thumbnail').nth(1).click();
  await expectPicture('b');
  // Photo b moves from the second place to the first, and stays on show because the viewer holds
  // its id.
  await change('a', '2/5');
  await expectPicture('b');
  await change('b', '1/5');
  await expect.element(picture).not.toBeInTheDocument();
  expect(getHistory().location.hash).toBe('');
});

test('a step to a photo that a colleague has deleted shows that it is gone', async () => {
  const ids = ['a', 'b'];
  await show(ids);
  await button('Thumbnail').first().click();
  await expectPicture('a');
  // Happens after the list was read, so the viewer still offers b. Loading it then gives an empty
  // answer, which has the list read again.
  ids.pop();
  await button('Next').click();
  await see('1/5');
  await expect.element(page.getByRole('dialog')).not.toBeInTheDocument();
});

test('the list is polled only while a thumbnail is still being made', async () => {
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
  onTestFinished(() => void vi.useRealTimers());
  // This photo has no thumbnail yet, which keeps the polling going.
  const ids = ['new'];
  const asked = vi.fn();
  await show(ids, asked);
  await see('1/5');
  // Both replacements have thumbnails, so the poll that finds them should be the last.
  ids.splice(0, 1, 'a', 'b');
  await vi.advanceTimersByTimeAsync(10_000);
  await see('2/5');
  await vi.advanceTimersByTimeAsync(30_000);
  // The first read and one poll; the thirty seconds after that add none.
  expect(asked).toHaveBeenCalledTimes(2);
});

test('a list that failed does not pass for an empty one', async () => {
  // Just the first read fails; the second finds an empty list.
  await show([], vi.fn().mockImplementationOnce(loseConnection));
  await expect.element(button('Try again')).toBeVisible();
  expect(page.getByText('No images').query()).toBeNull();
  await button('Try again').click();
  await see('No images');
});

test.each([
  ['', undefined],
  [', also where the list has failed', loseConnection],
])('a photo from the phone goes to the upload, and shows when that is done%s', async (_, firstAnswer) => {
  // A phone whose user chooses to take a photo, and whose camera gives a file of three bytes,
  // hence the `ImageSize` below.
  vi.stubGlobal('phoneShell', {
    platformId: 'android',
    dialogs: { confirm: async () => 1 },
    camera: { getPicture: async () => 'file' },
    files: { read: async () => new Uint8Array(3) },
  });
  onTestFinished(() => {
    Reflect.deleteProperty(globalThis, 'phoneShell');
    setUploadImageState(ImageUploadState.INIT);
  });
  const ids: string[] = [];
  await show(ids, vi.fn().mockImplementationOnce(firstAnswer ?? (() => {})));
  await button('Add image').click();
  // The button is away while the photo is pending, and is back at the end of the test.
  await expect.element(button('Add image')).not.toBeInTheDocument();
  expect(getUploadImageData()).toMatchObject({
    PositionId: position.Id,
    SitePath: '/r/hall',
    PositionPath: '/pump/bearing',
    ImageData: [{ ImageSize: 3 }],
  });

  ids.push('a');
  // Plays the end of an upload by hand: the photo is in the list first, then DONE has it read, and
  // the pending upload is cleared last.
  setUploadImageState(ImageUploadState.DONE);
  setUploadImageData(undefined);
  await see('1/5');
  await expect.element(button('Add image')).toBeVisible();
});

import { createSharedState } from '#src/shared/shared-state';
import {
  getUploadImageData,
  type PendingImage,
  type PendingImageUpload,
  setUploadImageData,
} from './pending-upload';

/**
 * What broken-off uploads have left, one entry for each position, the oldest first. The photos stay in memory until
 * they are sent or removed: nobody has to walk back to the machine.
 */
export const unsentUploads = createSharedState<PendingImageUpload[]>([]);

export function keepUnsent(upload: PendingImageUpload) {
  const earlier = findUnsent(upload.PositionId)?.ImageData ?? [];
  setUnsentImages(upload, [...earlier, ...upload.ImageData]);
}

export function setUnsentImages(upload: PendingImageUpload, ImageData: PendingImage[]) {
  const others = unsentUploads.get().filter(({ PositionId }) => PositionId !== upload.PositionId);
  unsentUploads.set(ImageData.length > 0 ? [...others, { ...upload, ImageData }] : others);
}

/** Sends the photos of a position again, else the oldest. It would cancel a pending upload, so it leaves that alone. */
export function resendUnsent(positionId?: string) {
  const upload = positionId ? findUnsent(positionId) : unsentUploads.get()[0];
  if (!upload || getUploadImageData()) return;
  setUnsentImages(upload, []);
  setUploadImageData(upload);
}

/** What an expired session has left: out of everybody's sight until it is known who signs in. */
export const leftBehind = createSharedState<{ owner?: string; uploads: PendingImageUpload[] }>({
  uploads: [],
});

/** Without an owner nothing is kept. */
export function leaveBehind(uploads: PendingImageUpload[], owner?: string) {
  const before = leftBehind.get();
  const earlier = before.owner === owner ? before.uploads : [];
  leftBehind.set({ owner, uploads: owner ? [...earlier, ...uploads] : [] });
}

/** Sends what the person has left behind. Anybody else's photos are thrown away. */
export function takeBack(person: string) {
  const { owner, uploads } = leftBehind.get();
  leaveBehind([]);
  if (owner !== person) return;
  for (const upload of uploads) keepUnsent(upload);
  resendUnsent();
}

function findUnsent(positionId: string): PendingImageUpload | undefined {
  return unsentUploads.get().find(({ PositionId }) => PositionId === positionId);
}

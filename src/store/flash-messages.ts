import { appConfig } from '#src/model/app-config';
import {
  addFlash,
  type FlashContent,
  type FlashEntry,
  type FlashMessageType,
  type PhraseItem,
  removeFlash,
  updateFlash,
} from './slices/flashes';
import { getStore } from './store';

interface FlashOptions extends Partial<Omit<FlashEntry, 'content' | 'key' | 'isStaying'>> {
  content: FlashContent;
  /** Milliseconds; 0 keeps the message until it is dismissed. */
  ttl?: number;
}

export interface FlashHandle {
  dismissFlash: () => void;
  updateFlashContent: (content: FlashContent) => void;
}

/** Adds to a message before it is shown, or returns its content as it is. */
export type FlashContentTransformer = (content: FlashContent, dismissFlash: () => void) => FlashContent;

/** Every new message passes through these, in this order. */
export const flashContentTransformers = new Set<FlashContentTransformer>();

/** Shows a flash message. May be called from anywhere, even before the store exists. */
export async function showFlash({
  content,
  flashType = 'info',
  ttl = appConfig.flashDuration[flashType] ?? appConfig.flashDuration.default,
  dismissible = true,
  onUserDismiss = () => {},
}: FlashOptions): Promise<FlashHandle> {
  const key = String(Math.floor(Number.MAX_SAFE_INTEGER * Math.random()));
  const store = await getStore();
  const dismissFlash = () => {
    store.dispatch(removeFlash(key));
  };

  let shown = content;
  for (const transform of flashContentTransformers) shown = transform(shown, dismissFlash);

  // An error that repeats itself would otherwise fill the screen.
  const [newest] = store.getState().flashes;
  if (flashType === 'error' && newest?.flashType === 'error' && isSameContent(newest.content, shown)) {
    store.dispatch(removeFlash(newest.key));
  }
  const isStaying = ttl === 0;
  store.dispatch(addFlash({ content: shown, flashType, key, dismissible, isStaying, onUserDismiss }));
  if (ttl !== 0) setTimeout(dismissFlash, ttl);

  return {
    dismissFlash,
    updateFlashContent: (changed) => store.dispatch(updateFlash({ key, content: changed })),
  };
}

export function showContentFlash(
  content: FlashContent,
  flashType?: FlashMessageType,
  ttl?: number,
  dismissible?: boolean,
  onUserDismiss?: () => void,
): Promise<FlashHandle> {
  return showFlash({ content, flashType, ttl, dismissible, onUserDismiss });
}

export function showPhraseFlash(
  phrase: string,
  args: PhraseItem['args'] = {},
  flashType?: FlashMessageType,
  ttl?: number,
  dismissible?: boolean,
): Promise<FlashHandle> {
  return showFlash({ content: [{ phrase, args }], flashType, ttl, dismissible });
}

type PhraseShorthand = (
  phrase: string,
  args?: PhraseItem['args'],
  ttl?: number,
  dismissible?: boolean,
) => Promise<FlashHandle>;

export const showSuccess: PhraseShorthand = (phrase, args, ...rest) =>
  showPhraseFlash(phrase, args, 'success', ...rest);

export const showWarning: PhraseShorthand = (phrase, args, ...rest) =>
  showPhraseFlash(phrase, args, 'warning', ...rest);

export const showError: PhraseShorthand = (phrase, args, ...rest) =>
  showPhraseFlash(phrase, args, 'error', ...rest);

export function isPhraseContent(item: FlashContent[number]): item is PhraseItem {
  return typeof item === 'object' && item !== null && 'phrase' in item;
}

/** View elements are compared as they are: they may refer to themselves, which JSON can't tell. */
function isSameContent(a: FlashContent, b: FlashContent): boolean {
  const isSameItem = (item: FlashContent[number], other: FlashContent[number]) =>
    item === other ||
    (isPhraseContent(item) && isPhraseContent(other) && JSON.stringify(item) === JSON.stringify(other));
  return a.length === b.length && a.every((item, index) => isSameItem(item, b[index]));
}

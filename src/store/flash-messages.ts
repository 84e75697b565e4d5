import { appConfig } from '#src/model/app-config';
import {
  type AlertContent,
  type AlertEntry,
  addAlert,
  type FlashMessageType,
  type PhraseItem,
  removeAlert,
  updateAlert,
} from './slices/alerts';
import { getStore } from './store';

interface AlertOptions extends Partial<Omit<AlertEntry, 'content' | 'key' | 'isStaying'>> {
  content: AlertContent;
  /** Milliseconds; 0 keeps the message until it is dismissed. */
  ttl?: number;
}

export interface AlertHandle {
  dismissAlert: () => void;
  updateAlertContent: (content: AlertContent) => void;
}

/** Adds to a message before it is shown, or returns its content as it is. */
export type AlertContentTransformer = (content: AlertContent, dismissAlert: () => void) => AlertContent;

/** Every new message passes through these, in this order. */
export const alertContentTransformers = new Set<AlertContentTransformer>();

/** Shows a flash message. May be called from anywhere, even before the store exists. */
export async function showAlert({
  content,
  alertType = 'info',
  ttl = appConfig.alertDuration[alertType] ?? appConfig.alertDuration.default,
  dismissible = true,
  onUserDismiss = () => {},
}: AlertOptions): Promise<AlertHandle> {
  const key = String(Math.floor(Number.MAX_SAFE_INTEGER * Math.random()));
  const store = await getStore();
  const dismissAlert = () => {
    store.dispatch(removeAlert(key));
  };

  let shown = content;
  for (const transform of alertContentTransformers) shown = transform(shown, dismissAlert);

  // An error that repeats itself would otherwise fill the screen.
  const [newest] = store.getState().alerts;
  if (alertType === 'error' && newest?.alertType === 'error' && isSameContent(newest.content, shown)) {
    store.dispatch(removeAlert(newest.key));
  }
  const isStaying = ttl === 0;
  store.dispatch(addAlert({ content: shown, alertType, key, dismissible, isStaying, onUserDismiss }));
  if (ttl !== 0) setTimeout(dismissAlert, ttl);

  return {
    dismissAlert,
    updateAlertContent: (changed) => store.dispatch(updateAlert({ key, content: changed })),
  };
}

export function showContentAlert(
  content: AlertContent,
  alertType?: FlashMessageType,
  ttl?: number,
  dismissible?: boolean,
  onUserDismiss?: () => void,
): Promise<AlertHandle> {
  return showAlert({ content, alertType, ttl, dismissible, onUserDismiss });
}

export function showPhraseAlert(
  phrase: string,
  args: PhraseItem['args'] = {},
  alertType?: FlashMessageType,
  ttl?: number,
  dismissible?: boolean,
): Promise<AlertHandle> {
  return showAlert({ content: [{ phrase, args }], alertType, ttl, dismissible });
}

type PhraseShorthand = (
  phrase: string,
  args?: PhraseItem['args'],
  ttl?: number,
  dismissible?: boolean,
) => Promise<AlertHandle>;

export const showSuccess: PhraseShorthand = (phrase, args, ...rest) =>
  showPhraseAlert(phrase, args, 'success', ...rest);

export const showWarning: PhraseShorthand = (phrase, args, ...rest) =>
  showPhraseAlert(phrase, args, 'warning', ...rest);

export const showError: PhraseShorthand = (phrase, args, ...rest) =>
  showPhraseAlert(phrase, args, 'error', ...rest);

export function isPhraseContent(item: AlertContent[number]): item is PhraseItem {
  return typeof item === 'object' && item !== null && 'phrase' in item;
}

/** View elements are compared as they are: they may refer to themselves, which JSON can't tell. */
function isSameContent(a: AlertContent, b: AlertContent): boolean {
  const isSameItem = (item: AlertContent[number], other: AlertContent[number]) =>
    item === other ||
    (isPhraseContent(item) && isPhraseContent(other) && JSON.stringify(item) === JSON.stringify(other));
  return a.length === b.length && a.every((item, index) => isSameItem(item, b[index]));
}

import { getHistory } from '#src/routing/hash-history';
import { base64ToBytes, bytesToBase64, bytesToText, textToBytes } from '#src/shared/bytes';

/** The end of the address that opens one action's dialog for one item. */
export function actionMenuHash(optionValue: string, itemId: string): string {
  return `#${optionValue}@${encodeURIComponent(bytesToBase64(textToBytes(itemId)))}`;
}

/** The item that the end of the address opens an action's dialog for. */
export function readActionMenuItem(hash: string): string | undefined {
  const [, encodedId] = /@(.+)/.exec(hash) ?? [];
  try {
    return encodedId && bytesToText(base64ToBytes(decodeURIComponent(encodedId)));
  } catch {
    // Someone has cut the link short.
    return undefined;
  }
}

/** Opens an action's dialog without the menu, as a tap on a whole row does. */
export function pushActionMenuHash({
  optionValue,
  actionsButtonId,
}: {
  optionValue: string;
  actionsButtonId: string;
}) {
  getHistory().push(getHistory().location.pathname + actionMenuHash(optionValue, actionsButtonId));
}

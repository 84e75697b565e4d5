import { getHistory } from '#src/routing/hash-history';
import { bytesToBase64, textToBytes } from '#src/shared/bytes';

/** The end of the address that opens one action's dialog for one item. */
export function actionMenuHash(optionValue: string, itemId: string): string {
  return `#${optionValue}@${encodeURIComponent(bytesToBase64(textToBytes(itemId)))}`;
}

/** Whether the end of the address opens any of an item's actions. */
export function isActionMenuHashOf(hash: string, itemId: string): boolean {
  return hash === actionMenuHash(hash.slice(1, hash.indexOf('@')), itemId);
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

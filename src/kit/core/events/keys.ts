/*
 * Translates key codes into handler names that follow the direction of writing, and tells plain
 * key presses and clicks from those with modifiers. A key press is looked up in one table, then
 * swapped through a second one if the element is laid out from right to left.
 */
import { isRightToLeft } from '../dom/logical-geometry';

export enum KeyCodes {
  backspace = 8,
  tab = 9,
  enter = 13,
  shift = 16,
  control = 17,
  alt = 18,
  escape = 27,
  space = 32,
  pageUp = 33,
  pageDown = 34,
  end = 35,
  home = 36,
  left = 37,
  up = 38,
  right = 39,
  down = 40,
  meta = 91,
}

export function isModifierKey({ keyCode }: { keyCode: number }): boolean {
  return [KeyCodes.shift, KeyCodes.alt, KeyCodes.control, KeyCodes.meta].includes(keyCode);
}

type ModifierFlags = Pick<MouseEvent, 'ctrlKey' | 'altKey' | 'shiftKey' | 'metaKey'>;

/**
 * Tells whether a modifier is held during the event, while isModifierKey tells whether the pressed
 * key is one itself.
 */
export function hasModifierKeys(event: ModifierFlags): boolean {
  return event.ctrlKey || event.altKey || event.shiftKey || event.metaKey;
}

/** A click that follows a link in this page. Others, such as a ctrl-click, are the browser's to handle. */
export function isPlainPrimaryClick(
  event: (ModifierFlags & Partial<Pick<MouseEvent, 'button'>>) | undefined,
): boolean {
  // The primary button is 0, so a missing button counts as primary too.
  return event !== undefined && !event.button && !hasModifierKeys(event);
}

type KeyHandlerName =
  | 'onBlockStart'
  | 'onBlockEnd'
  | 'onInlineStart'
  | 'onInlineEnd'
  | 'onHome'
  | 'onEnd'
  | 'onPageUp'
  | 'onPageDown'
  | 'onEscape'
  | 'onActivate'
  | 'onDefault';

/**
 * Left and right are entered as for left-to-right text; routeKeyPress swaps them where needed.
 */
const handlerNames: Partial<Record<number, KeyHandlerName>> = {
  [KeyCodes.up]: 'onBlockStart',
  [KeyCodes.down]: 'onBlockEnd',
  [KeyCodes.left]: 'onInlineStart',
  [KeyCodes.right]: 'onInlineEnd',
  [KeyCodes.home]: 'onHome',
  [KeyCodes.end]: 'onEnd',
  [KeyCodes.pageUp]: 'onPageUp',
  [KeyCodes.pageDown]: 'onPageDown',
  [KeyCodes.escape]: 'onEscape',
  [KeyCodes.enter]: 'onActivate',
  [KeyCodes.space]: 'onActivate',
};

const mirrored: Partial<Record<KeyHandlerName, KeyHandlerName>> = {
  onInlineStart: 'onInlineEnd',
  onInlineEnd: 'onInlineStart',
};

/** Calls the one handler that the pressed key means, left and right as the handling element is laid out. */
export function routeKeyPress(
  event: { keyCode: number; currentTarget: EventTarget | null },
  handlers: Partial<Record<KeyHandlerName, () => void>>,
) {
  // The default is for keys outside the table. A key that has a name but no handler does nothing.
  const name = handlerNames[event.keyCode] ?? 'onDefault';
  const isMirrored = event.currentTarget instanceof Element && isRightToLeft(event.currentTarget);
  // In a right-to-left element, key code 37 first gives onInlineStart and is then swapped to
  // onInlineEnd. Names without a mirrored one, such as onHome, stay as they are.
  handlers[(isMirrored && mirrored[name]) || name]?.();
}

/** What every callback of a kit component receives. */
export class ComponentEvent<Detail = null> {
  readonly detail: Detail;
  readonly cancelable: boolean;
  defaultPrevented = false;
  cancelBubble = false;

  /**
   * An event can't be cancelled unless its creator says so.
   */
  constructor(detail: Detail, cancelable = false) {
    this.detail = detail;
    this.cancelable = cancelable;
  }

  /**
   * Only sets a flag, which emitCancelableEvent reads once the handler has returned. A call after
   * an await comes too late to reach the native event.
   */
  preventDefault() {
    this.defaultPrevented = true;
  }

  stopPropagation() {
    this.cancelBubble = true;
  }
}

export type ComponentEventHandler<Detail = null> = (event: ComponentEvent<Detail>) => void;

/**
 * The type of the detail is inferred from the handler alone, so a detail that doesn't fit it is a
 * type error.
 */
export function emitEvent<Detail>(
  handler: ComponentEventHandler<Detail> | undefined,
  detail: NoInfer<Detail>,
) {
  handler?.(new ComponentEvent(detail));
}

/** Tells the handler and does to the native event what the handler did; returns whether it was prevented. */
export function emitCancelableEvent<Detail>(
  handler: ComponentEventHandler<Detail> | undefined,
  detail: NoInfer<Detail>,
  nativeEvent?: Pick<Event, 'preventDefault' | 'stopPropagation'>,
): boolean {
  // Without a handler the native event stays untouched and keeps its default action.
  if (!handler) return false;
  const event = new ComponentEvent(detail, true);
  handler(event);
  if (event.defaultPrevented) nativeEvent?.preventDefault();
  if (event.cancelBubble) nativeEvent?.stopPropagation();
  return event.defaultPrevented;
}

export type KeyEventDetail = Pick<
  KeyboardEvent,
  'keyCode' | 'key' | 'ctrlKey' | 'shiftKey' | 'altKey' | 'metaKey'
>;

export function emitKeyEvent(
  handler: ComponentEventHandler<KeyEventDetail> | undefined,
  event: KeyEventDetail & Pick<Event, 'preventDefault' | 'stopPropagation'>,
): boolean {
  // The handler gets a copy of these fields instead of the native event, which it can affect only
  // through the methods of the component event.
  const { keyCode, key, ctrlKey, shiftKey, altKey, metaKey } = event;
  return emitCancelableEvent(handler, { keyCode, key, ctrlKey, shiftKey, altKey, metaKey }, event);
}

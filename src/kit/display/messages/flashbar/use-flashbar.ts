import { type RefObject, useEffect, useRef, useState } from 'react';
import { throttle } from '#src/kit/core/events/throttle';
import { useMergeRefs } from '#src/kit/core/hooks/use-refs';
import { useContainerBreakpoint } from '#src/kit/core/looks/breakpoints';
import { useNoMotion } from '#src/kit/core/looks/mode-classes';
import { useComponentRegistration } from '#src/kit/core/registration/use-component-registration';
import { MESSAGE_FOCUS_SELECTOR } from '../message-body/message-body';
import type { FlashbarItem } from './flashbar-item';

/** Moves the focus to a message. Of a burst on the whole page only the first one takes it. */
export const focusFlashItem = throttle(
  (root: HTMLElement | null, id: string) => {
    root?.querySelector<HTMLElement>(`[data-itemid="${CSS.escape(id)}"] ${MESSAGE_FOCUS_SELECTOR}`)?.focus();
  },
  2000,
  { trailing: false },
);

/**
 * What a way to draw the items learns of their changes. It is told while it renders, and may only set its state.
 * Items without an id are neither new nor removed.
 */
interface ItemCallbacks {
  onItemsAdded?: (added: readonly FlashbarItem[]) => void;
  onItemsRemoved?: (removed: readonly FlashbarItem[]) => void;
  /** Called after the others. */
  onItemsChanged?: (options: { allItemsHaveId: boolean; isReducedMotion: boolean }) => void;
}

interface UseFlashbarOptions extends ItemCallbacks {
  items: readonly FlashbarItem[];
  stackItems: boolean;
}

/** What a flashbar needs, whichever way it draws its items. */
export function useFlashbar({ items, stackItems, ...callbacks }: UseFlashbarOptions) {
  const { __internalRootRef } = useComponentRegistration('Flashbar', { props: { stackItems } });
  const root = useRef<HTMLElement>(null);
  const [breakpoint, breakpointRef] = useContainerBreakpoint(['xs']);
  const isReducedMotion = useNoMotion(root);
  const allItemsHaveId = items.every((item) => 'id' in item);

  const [known, setKnown] = useState(items);
  const [urgent, setUrgent] = useState<{ id: string }>();
  const added = findMissing(items, known);
  const removed = findMissing(known, items);
  if (added.length > 0 || removed.length > 0) {
    setKnown(items);
    if (added.length > 0) callbacks.onItemsAdded?.(added);
    if (removed.length > 0) callbacks.onItemsRemoved?.(removed);
    callbacks.onItemsChanged?.({ allItemsHaveId, isReducedMotion });
    const alert = added.find(({ ariaRole }) => ariaRole === 'alert');
    if (alert?.id) setUrgent({ id: alert.id });
  }

  const focusProps = useKeptFocus(items, root);
  useEffect(() => {
    if (urgent) focusFlashItem(root.current, urgent.id);
  }, [urgent]);

  return {
    allItemsHaveId,
    isReducedMotion,
    isWide: breakpoint === 'xs',
    root,
    rootProps: { ...focusProps, ref: useMergeRefs(root, breakpointRef, __internalRootRef) },
  };
}

/** The items whose id none of the others has. */
function findMissing(items: readonly FlashbarItem[], others: readonly FlashbarItem[]) {
  return items.filter(({ id }) => id && !others.some((other) => other.id === id));
}

/** Moves the focus to the first message that is left when the message that has it is closed. */
function useKeptFocus(items: readonly FlashbarItem[], root: RefObject<HTMLElement | null>) {
  const focused = useRef<Element>(null);

  useEffect(() => {
    // A closed message that still fades out is on the page, but not among the items.
    const isLeft = (element: Element) => {
      const id = element.closest<HTMLElement>('[data-itemid]')?.dataset.itemid;
      return element.isConnected && (!id || items.some((item) => item.id === id));
    };
    if (!focused.current || isLeft(focused.current)) return;
    const messages = root.current?.querySelectorAll<HTMLElement>(MESSAGE_FOCUS_SELECTOR) ?? [];
    [...messages].find(isLeft)?.focus();
  }, [items, root]);

  return {
    onFocus: ({ target }: { target: Element }) => {
      focused.current = target;
    },
    // React tells of no blur when it takes the focused element away itself.
    onBlur: () => {
      focused.current = null;
    },
  };
}

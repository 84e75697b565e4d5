import { type RefObject, useEffect, useRef } from 'react';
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

/** What a flashbar needs, whichever way it draws its items. */
export function useFlashbar(items: readonly FlashbarItem[], stackItems: boolean) {
  const { __internalRootRef } = useComponentRegistration('Flashbar', { props: { stackItems } });
  const root = useRef<HTMLElement>(null);
  const [breakpoint, breakpointRef] = useContainerBreakpoint(['xs']);
  useFocusOnNewAlert(items, root);
  return {
    root,
    rootRef: useMergeRefs(root, breakpointRef, __internalRootRef),
    isWide: breakpoint === 'xs',
    isReducedMotion: useNoMotion(root),
  };
}

/** The items of the first display are not new. Without an id an item can't be told from the others. */
function useFocusOnNewAlert(items: readonly FlashbarItem[], root: RefObject<HTMLElement | null>) {
  const known = useRef(items);
  useEffect(() => {
    const isKnown = (id: string) => known.current.some((item) => item.id === id);
    const added = items.find(({ id, ariaRole }) => id && ariaRole === 'alert' && !isKnown(id));
    known.current = items;
    if (added?.id) focusFlashItem(root.current, added.id);
  }, [items, root]);
}

import {
  type ReactNode,
  type Ref,
  useEffect,
  useImperativeHandle,
  useLayoutEffect,
  useMemo,
  useRef,
} from 'react';
import { useEventCallback } from '#src/shared/use-event-callback';
import { getFirstTabbable, getLastTabbable } from './focusable-elements';
import { addOpenDialog, getOpeners, isFocusInOtherDialog, isWithinReach, type Opener } from './opener';

interface TabTrapProps {
  focusNextCallback(): void;
  disabled?: boolean;
}

/** An empty tab stop that sends the focus on. */
export function TabTrap({ focusNextCallback, disabled = false }: TabTrapProps) {
  // biome-ignore lint/a11y/noStaticElementInteractions: nothing can be done with it but leave it.
  return <div tabIndex={disabled ? -1 : 0} onFocus={focusNextCallback} />;
}

interface FocusTrapControl {
  focusFirst(): void;
}

interface FocusTrapProps {
  ref?: Ref<FocusTrapControl>;
  className?: string;
  disabled?: boolean;
  /** Focuses the content's first tab stop when the trap begins to work, unless a field has asked for the focus. */
  autoFocus?: boolean;
  /** Gives the focus back to where `autoFocus` took it from, when the trap ends. */
  restoreFocus?: boolean;
  children: ReactNode;
}

/** Lets the tab key go round within the content. */
export function FocusTrap({
  ref,
  className,
  disabled = false,
  autoFocus = false,
  restoreFocus = false,
  children,
}: FocusTrapProps) {
  const container = useRef<HTMLDivElement>(null);
  const openers = useRef<readonly Opener[]>([]);
  // Asked before the content is drawn, as a field in it may take the focus at once.
  const firstOpeners = useMemo(getOpeners, [disabled]);

  function focusFirst() {
    if (container.current) getFirstTabbable(container.current)?.focus();
  }
  function focusLast() {
    if (container.current) getLastTabbable(container.current)?.focus();
  }
  const giveFocusBack = useEventCallback(() => {
    if (!restoreFocus) return;
    const opener = openers.current.find(isWithinReach);
    openers.current = [];
    const content = container.current;
    if (!opener || isFocusInOtherDialog(content)) return;
    opener.element?.focus();
    // The answer to a dialog may remove or disable what opened it, and the one beneath would hear no more keys.
    queueMicrotask(() => {
      const { activeElement } = document;
      const isLost = activeElement === document.body || content?.contains(activeElement);
      if (isLost && opener.dialog && isWithinReach(opener)) getFirstTabbable(opener.dialog)?.focus();
    });
  });

  useImperativeHandle(ref, () => ({ focusFirst }));

  // React cleans up after all traps that are switched off before any of them gives the focus back.
  useLayoutEffect(() => {
    if (disabled || !autoFocus || !container.current) return;
    openers.current = firstOpeners;
    return addOpenDialog(container.current, openers);
  }, [disabled, autoFocus, firstOpeners]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the focus moves when the trap changes, not when it renders.
  useEffect(() => {
    if (disabled || !autoFocus) return;
    if (container.current?.contains(document.activeElement)) return;
    openers.current = getOpeners();
    focusFirst();
  }, [disabled, autoFocus]);
  // In the layout phase, or it would take the focus from a dialog that opens in place of this one.
  useLayoutEffect(() => {
    if (disabled) giveFocusBack();
  }, [disabled, giveFocusBack]);
  // In the layout phase the content is still on the page, so the focus isn't lost in between.
  useLayoutEffect(() => giveFocusBack, [giveFocusBack]);

  return (
    <>
      <TabTrap disabled={disabled} focusNextCallback={focusLast} />
      <div ref={container} className={className}>
        {children}
      </div>
      <TabTrap disabled={disabled} focusNextCallback={focusFirst} />
    </>
  );
}

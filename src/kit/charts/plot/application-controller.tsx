/*
 * Keeps the focus on an empty svg group that poses as whatever element is active, by copying that
 * element's role and aria attributes. When the active key changes while the group has the focus,
 * an effect puts the group into the page anew and focuses it again. The focus events that this
 * causes are held back, so that the owner hears only of real changes. A real blur strips the
 * copied attributes and hides the group again.
 */
import {
  type FocusEvent,
  type KeyboardEvent,
  type Ref,
  type RefObject,
  useEffect,
  useImperativeHandle,
  useRef,
  useState,
} from 'react';
import type { Focusable } from '#src/kit/core/hooks/use-refs';
import styles from './plot.module.css';

interface ApplicationControllerProps {
  ref: Ref<Focusable>;
  /**
   * The ref object stays the same when its element changes, so only a new key makes the effect run
   * for another element.
   */
  activeElementKey: string | undefined;
  activeElementRef: RefObject<Element | null>;
  onFocus: (event: FocusEvent) => void;
  onBlur: (event: FocusEvent) => void;
  onKeyDown: (event: KeyboardEvent) => void;
}

/** Holds the focus on behalf of the active point, bar or segment, and goes by its role and name. */
export function ApplicationController({
  ref,
  activeElementKey,
  activeElementRef,
  onFocus,
  onBlur,
  onKeyDown,
}: ApplicationControllerProps) {
  const applicationRef = useRef<SVGGElement>(null);
  const isMoving = useRef(false);
  const [isFocused, setFocused] = useState(false);

  useImperativeHandle(ref, () => ({
    focus() {
      if (applicationRef.current) focusAs(applicationRef.current, activeElementRef.current);
    },
  }));

  // Screen readers say nothing of a focused element that changes, but read one that is new on the page.
  useEffect(() => {
    const application = applicationRef.current;
    // Without the check against the document's active element, the effect could pull the focus
    // back from elsewhere.
    if (!isFocused || !application || application !== document.activeElement) return;
    isMoving.current = true;
    application.parentNode?.appendChild(application);
    focusAs(application, activeElementRef.current);
    isMoving.current = false;
  }, [isFocused, activeElementKey, activeElementRef]);

  function onFocusChange(event: FocusEvent<SVGGElement>) {
    // React's focus events bubble, so without the stop the plot around this group would hear of
    // the move too.
    if (isMoving.current) return event.stopPropagation();
    const hasFocus = event.type === 'focus';
    setFocused(hasFocus);
    if (hasFocus) return onFocus(event);
    onBlur(event);
    clearApplicationAttributes(event.currentTarget);
  }

  // The outer group keeps React from inserting anything beside an element that moves on its own.
  return (
    <g>
      <g
        ref={applicationRef}
        className={styles.application}
        tabIndex={-1}
        aria-hidden="true"
        onFocus={onFocusChange}
        onBlur={onFocusChange}
        onKeyDown={onKeyDown}
      />
    </g>
  );
}

/**
 * Old attributes go first, so that none is left from the element before. The tabindex and
 * aria-hidden come after the copying, so that an aria-hidden of the active element can't hide the
 * group. Without an active element the group still takes the focus, but has no role or name.
 */
function focusAs(application: SVGGElement, active: Element | null) {
  clearApplicationAttributes(application);
  for (const { name, value } of active ? getAriaAttributes(active) : []) {
    if (value) application.setAttribute(name, value);
  }
  application.setAttribute('tabindex', '0');
  application.setAttribute('aria-hidden', 'false');
  application.focus({ preventScroll: true });
}

function clearApplicationAttributes(application: SVGGElement) {
  // The removal takes aria-hidden along, since its name starts with "aria" too, so it has to be
  // set again below.
  for (const { name } of getAriaAttributes(application)) application.removeAttribute(name);
  application.setAttribute('tabindex', '-1');
  application.setAttribute('aria-hidden', 'true');
}

function getAriaAttributes(element: Element): Attr[] {
  // The attributes of an element are a live list. The copy lets callers remove some while they
  // loop, without skipping others.
  return [...element.attributes].filter(({ name }) => name === 'role' || name.startsWith('aria'));
}

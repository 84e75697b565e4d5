import {
  type ReactNode,
  type Ref,
  type RefObject,
  useContext,
  useImperativeHandle,
  useLayoutEffect,
  useMemo,
  useState,
} from 'react';
import { useEventCallback } from '#src/shared/use-event-callback';
import { createKitContext } from '../contexts/kit-context';
import { getFocusHolder } from './focus-holder';

type AnswerListener = (isTabStop: boolean) => void;

interface RovingFocus {
  navigationActive: boolean;
  /** Returns a function that unregisters the element. */
  registerFocusable(element: HTMLElement, onChange: AnswerListener): () => void;
}

export const idleRovingFocus: RovingFocus = {
  navigationActive: false,
  registerFocusable: () => () => {},
};

export const RovingFocusContext = createKitContext(idleRovingFocus);

export interface RovingFocusControl {
  updateFocusTarget(): void;
  getFocusTarget(): HTMLElement | null;
  isRegistered(element: Element): boolean;
}

interface RovingFocusProviderProps {
  ref?: Ref<RovingFocusControl>;
  navigationActive: boolean;
  /** The element that should be the one tab stop. */
  getNextFocusTarget(): HTMLElement | null;
  /** Whether the element stays a tab stop of its own. */
  isElementSuppressed?(element: HTMLElement): boolean;
  onRegisterFocusable?(element: HTMLElement): void;
  /** Called after an element went away, or only rendered again, while it held the focus. */
  onUnregisterActive?(element: HTMLElement): void;
  children: ReactNode;
}

/** Makes a composite widget a single tab stop. Arrow keys, which its owner handles, move within it. */
export function RovingFocusProvider({
  ref,
  navigationActive,
  getNextFocusTarget,
  isElementSuppressed = () => false,
  onRegisterFocusable,
  onUnregisterActive,
  children,
}: RovingFocusProviderProps) {
  const [state] = useState(() => ({
    listeners: new Map<HTMLElement, AnswerListener>(),
    answers: new WeakMap<HTMLElement, boolean>(),
    focusTarget: null as HTMLElement | null,
  }));

  function tell(element: HTMLElement, listener: AnswerListener) {
    const isTabStop = element === state.focusTarget || isElementSuppressed(element);
    if (isTabStop === (state.answers.get(element) ?? false)) return;
    state.answers.set(element, isTabStop);
    listener(isTabStop);
  }

  const registerFocusable = useEventCallback((element: HTMLElement, listener: AnswerListener) => {
    state.listeners.set(element, listener);
    tell(element, listener);
    onRegisterFocusable?.(element);
    return () => unregister(element);
  });

  const unregister = useEventCallback((element: HTMLElement) => {
    state.listeners.delete(element);
    if (element.contains(getFocusHolder())) setTimeout(() => onUnregisterActive?.(element));
  });

  useImperativeHandle(ref, () => ({
    updateFocusTarget() {
      state.focusTarget = getNextFocusTarget();
      for (const [element, listener] of state.listeners) tell(element, listener);
    },
    getFocusTarget: () => state.focusTarget,
    isRegistered: (element) => state.listeners.has(element as HTMLElement),
  }));

  const context = useMemo(
    () => ({ navigationActive, registerFocusable }),
    [navigationActive, registerFocusable],
  );
  return <RovingFocusContext value={context}>{children}</RovingFocusContext>;
}

/** The tab index of a focusable part, which may stand in a composite widget. */
export function useRovingFocus(
  element: RefObject<HTMLElement | null>,
  { tabIndex }: { tabIndex?: number } = {},
) {
  const context = useContext(RovingFocusContext);
  const [isTabStop, setTabStop] = useState(false);
  const navigationActive = context.navigationActive && !(tabIndex !== undefined && tabIndex < 0);

  // After every render, as the element may be another one. In the layout phase, as only then can an element
  // that goes away still be found holding the focus.
  useLayoutEffect(() => {
    if (navigationActive && element.current) return context.registerFocusable(element.current, setTabStop);
  });

  if (!navigationActive) return { navigationActive, tabIndex };
  return { navigationActive, tabIndex: isTabStop ? (tabIndex ?? 0) : -1 };
}

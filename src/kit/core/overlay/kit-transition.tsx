import { type ReactNode, type RefObject, useEffect, useRef, useState } from 'react';
import { Transition } from 'react-transition-group';
import type { EndListenerProps } from 'react-transition-group/Transition';
import { prefersNoMotion } from '../looks/mode-classes';

export type TransitionState = 'enter' | 'entering' | 'entered' | 'exit' | 'exiting' | 'exited';

type PrimitiveProps = Pick<
  EndListenerProps<HTMLElement>,
  'appear' | 'enter' | 'timeout' | 'mountOnEnter' | 'unmountOnExit'
>;

interface KitTransitionProps<Element extends HTMLElement> extends PrimitiveProps {
  /** Whether the content is shown. */
  in: boolean;
  /** Draws the content for a state; its outermost element takes the ref. */
  children: (state: TransitionState, ref: RefObject<Element | null>) => ReactNode;
  /** Without it the content is hidden at once. */
  exit?: boolean;
  onStatusChange?: (state: TransitionState) => void;
  /** Every phase ends at once. */
  disabled?: boolean;
  /** How many milliseconds "enter" stands before "entering" follows. */
  transitionChangeDelay?: { entering?: number };
}

/**
 * Leads content through the states of being shown and hidden. The phases end when the content's own CSS
 * transition or animation does, or at once where the user wants no motion.
 */
export function KitTransition<Element extends HTMLElement = HTMLDivElement>({
  in: isShown,
  children,
  exit = true,
  onStatusChange,
  disabled = false,
  transitionChangeDelay,
  ...primitiveProps
}: KitTransitionProps<Element>) {
  const elementRef = useRef<Element>(null);
  const [state, setState] = useState<TransitionState>(isShown ? 'entered' : 'exited');
  // Aborted when the phase ends, is turned round, or the content goes away.
  const phase = useRef<AbortController>(undefined);
  useEffect(() => () => phase.current?.abort(), []);

  function changeTo(next: TransitionState) {
    setState(next);
    onStatusChange?.(next);
  }

  function startPhase(next: TransitionState) {
    phase.current?.abort();
    phase.current = new AbortController();
    changeTo(next);
  }

  function startEntering() {
    // Reading the layout applies the styles of "enter", from which those of "entering" are then reached.
    elementRef.current?.getBoundingClientRect();
    const delay = transitionChangeDelay?.entering;
    if (!delay) return changeTo('entering');
    const signal = phase.current?.signal;
    setTimeout(() => {
      if (!signal?.aborted) changeTo('entering');
    }, delay);
  }

  function waitForEnd(done: () => void) {
    const element = elementRef.current;
    if (!element || disabled || prefersNoMotion(element)) return done();
    const signal = phase.current?.signal;
    const onEnd = (event: Event) => {
      if (event.target === element) done();
    };
    element.addEventListener('transitionend', onEnd, { signal });
    element.addEventListener('animationend', onEnd, { signal });
  }

  return (
    <Transition<Element>
      in={isShown}
      exit={exit}
      nodeRef={elementRef}
      addEndListener={waitForEnd}
      onEnter={() => startPhase('enter')}
      onEntering={startEntering}
      onEntered={() => startPhase('entered')}
      onExit={() => startPhase('exit')}
      onExiting={() => changeTo('exiting')}
      onExited={() => startPhase('exited')}
      {...primitiveProps}
    >
      {() => children(state, elementRef)}
    </Transition>
  );
}

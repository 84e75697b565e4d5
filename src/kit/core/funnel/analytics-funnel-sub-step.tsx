/*
 * Gives the components inside it a context that identifies one part of a funnel's step and carries
 * the refs that track its focus. `useOwnSubStep` counts the part in the step around it and watches
 * the mouse on the window, while `useFunnelSubStep` reads the same refs to report entering and
 * leaving. A nested sub-step passes on the outer one's values, marked as nested, and neither
 * counts nor listens.
 */
import { type ReactNode, useContext, useEffect, useRef } from 'react';
import { type FunnelSubStep, FunnelSubStepContext, useFunnelInfo, useFunnelStep } from '../contexts/funnel';
import { belongsToTree } from '../dom/nodes';
import { usePrefixedId } from '../hooks/use-ids';
import { funnelKeySelector, subStepSelector } from './funnel-selectors';

interface AnalyticsFunnelSubStepProps {
  subStepIdentifier?: string;
  subStepErrorContext?: string;
  children: ReactNode | ((subStep: FunnelSubStep) => ReactNode);
}

/** Makes its content one part of a funnel's step. Inside another sub-step it belongs to that. */
export function AnalyticsFunnelSubStep({
  subStepIdentifier,
  subStepErrorContext,
  children,
}: AnalyticsFunnelSubStepProps) {
  const outer = useContext(FunnelSubStepContext);
  // Hooks must run in the same order at each render, so this one is called when nested too and
  // told to stay idle; its result is then dropped.
  const own = useOwnSubStep(outer.subStepId !== '');
  const subStep = outer.subStepId
    ? { ...outer, isNestedSubStep: true }
    : { ...own, subStepIdentifier, subStepErrorContext };
  return (
    <FunnelSubStepContext value={subStep}>
      {typeof children === 'function' ? children(subStep) : children}
    </FunnelSubStepContext>
  );
}

function useOwnSubStep(isNested: boolean): FunnelSubStep {
  const { funnelInteractionId } = useFunnelInfo();
  const { subStepCount, onStepChange } = useFunnelStep();
  const subStepId = usePrefixedId('substep');
  const subStepRef = useRef<HTMLElement>(null);
  const mousePressed = useRef(false);
  const isFocusedSubStep = useRef(false);
  const focusCleanupFunction = useRef<() => void>(undefined);

  useEffect(() => {
    if (isNested) return;
    // The count changes before `onStepChange` is called, since writing to a ref causes no render
    // that could tell the step.
    subStepCount.current += 1;
    onStepChange();
    return () => {
      subStepCount.current -= 1;
      onStepChange();
    };
  }, [isNested, subStepCount, onStepChange]);

  useEffect(() => {
    if (isNested || !funnelInteractionId) return;
    function onMouseDown() {
      mousePressed.current = true;
    }
    function onMouseUp() {
      mousePressed.current = false;
      // `onBlur` ignores a blur while the button is down, so leaving is decided here, a moment
      // later, when the focus has settled.
      if (isFocusedSubStep.current) setTimeout(leaveIfFocusLeft, 1);
    }
    function leaveIfFocusLeft() {
      if (belongsToTree(subStepRef.current, document.activeElement)) return;
      isFocusedSubStep.current = false;
      // Another sub-step's `enter` may already have called this function, which reports only once.
      focusCleanupFunction.current?.();
    }
    window.addEventListener('mousedown', onMouseDown);
    window.addEventListener('mouseup', onMouseUp);
    return () => {
      window.removeEventListener('mousedown', onMouseDown);
      window.removeEventListener('mouseup', onMouseUp);
    };
  }, [isNested, funnelInteractionId]);

  const selector = subStepSelector(subStepId);
  return {
    subStepId,
    subStepSelector: selector,
    subStepNameSelector: `${selector} ${funnelKeySelector('substep-name')}`,
    subStepRef,
    isNestedSubStep: false,
    mousePressed,
    isFocusedSubStep,
    focusCleanupFunction,
  };
}

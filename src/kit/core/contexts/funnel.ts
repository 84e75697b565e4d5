import { createContext, type RefObject, useContext } from 'react';
import { createKitContext } from './kit-context';

export type FunnelType = 'single-page' | 'multi-page';
export type FunnelState = 'default' | 'validating' | 'complete' | 'cancelled';

/**
 * A task that the user goes through, such as a form or a wizard. Refs hold what changes without anything
 * being drawn anew; outside a funnel all readers share the same idle ones.
 */
interface Funnel {
  funnelInteractionId?: string;
  funnelIdentifier?: string;
  funnelFlowType?: string;
  funnelErrorContext?: string;
  funnelType: FunnelType;
  /** Counted from 1. */
  optionalStepNumbers: readonly number[];
  totalFunnelSteps: number;
  /** Selects the element whose text names the funnel. */
  funnelNameSelector: string;
  setFunnelInteractionId(id: string): void;
  funnelSubmit(): void;
  funnelCancel(): void;
  /** Counts the attempts to submit or to go on. */
  submissionAttempt: number;
  funnelNextOrSubmitAttempt(): void;
  funnelState: RefObject<FunnelState>;
  errorCount: RefObject<number>;
  loadingButtonCount: RefObject<number>;
  /** Leaves the sub-step that was entered last. */
  latestFocusCleanupFunction: RefObject<(() => void) | undefined>;
  isInFunnel: boolean;
  wizardCount: RefObject<number>;
}

export interface SubStepConfiguration {
  name: string;
  /** Counted from 1. */
  number: number;
  subStepIdentifier?: string;
}

export interface FunnelStep {
  stepIdentifier?: string;
  stepNumber: number;
  stepNameSelector: string;
  stepErrorContext?: string;
  funnelStepProps?: { 'data-analytics-funnel-step': number };
  subStepCount: RefObject<number>;
  isInStep: boolean;
  funnelInteractionId?: string;
  onStepChange(): void;
  /** By step number. */
  subStepConfiguration: RefObject<Record<number, readonly SubStepConfiguration[]>>;
}

export interface FunnelSubStep {
  /** Empty outside a sub-step. */
  subStepId: string;
  subStepIdentifier?: string;
  subStepErrorContext?: string;
  subStepSelector: string;
  subStepNameSelector: string;
  subStepRef: RefObject<HTMLElement | null>;
  isNestedSubStep: boolean;
  mousePressed: RefObject<boolean>;
  isFocusedSubStep: RefObject<boolean>;
  focusCleanupFunction: RefObject<(() => void) | undefined>;
}

export const DEFAULT_FUNNEL_NAME_SELECTOR = '[data-analytics-funnel-key="funnel-name"]';

function ignore() {}

export const FunnelContext = createKitContext<Funnel>({
  funnelType: 'single-page',
  optionalStepNumbers: [],
  totalFunnelSteps: 0,
  funnelNameSelector: DEFAULT_FUNNEL_NAME_SELECTOR,
  setFunnelInteractionId: ignore,
  funnelSubmit: ignore,
  funnelCancel: ignore,
  submissionAttempt: 0,
  funnelNextOrSubmitAttempt: ignore,
  funnelState: { current: 'default' },
  errorCount: { current: 0 },
  loadingButtonCount: { current: 0 },
  latestFocusCleanupFunction: { current: undefined },
  isInFunnel: false,
  wizardCount: { current: 0 },
});

export const FunnelStepContext = createKitContext<FunnelStep>({
  stepNumber: 0,
  stepNameSelector: '',
  subStepCount: { current: 0 },
  isInStep: false,
  onStepChange: ignore,
  subStepConfiguration: { current: {} },
});

export const FunnelSubStepContext = createKitContext<FunnelSubStep>({
  subStepId: '',
  subStepSelector: '',
  subStepNameSelector: '',
  subStepRef: { current: null },
  isNestedSubStep: false,
  mousePressed: { current: false },
  isFocusedSubStep: { current: false },
  focusCleanupFunction: { current: undefined },
});

/** Selects the text that names the funnels inside, where something around them gives one, as a dialog does. */
export const FunnelNameSelectorContext = createContext<string | undefined>(undefined);

/** The funnel around a component, and the attributes that mark the component's root as part of it. */
export function useFunnelInfo() {
  const funnel = useContext(FunnelContext);
  const { funnelInteractionId } = funnel;
  return {
    ...funnel,
    funnelProps: funnelInteractionId ? { 'data-analytics-funnel-interaction-id': funnelInteractionId } : {},
  };
}

export function useFunnelStep() {
  return useContext(FunnelStepContext);
}

export function useFunnelNameSelector() {
  return useContext(FunnelNameSelectorContext);
}

import { type ReactNode, useEffect, useRef, useState } from 'react';
import { useEventCallback } from '#src/shared/use-event-callback';
import { funnelEvents } from '../analytics/funnel-events';
import {
  DEFAULT_FUNNEL_NAME_SELECTOR,
  FunnelContext,
  type FunnelState,
  type FunnelType,
  useFunnelInfo,
} from '../contexts/funnel';
import { isVisualRefresh } from '../looks/visual-refresh';
import { PACKAGE_VERSION } from '../registration/kit-identity';
import { selectorText } from './funnel-selectors';
import { reportTaskCompletion } from './report-task-completion';

interface StepConfiguration {
  name: string;
  /** Counted from 1. */
  number: number;
  isOptional: boolean;
  stepIdentifier?: string;
}

interface AnalyticsFunnelProps {
  funnelIdentifier?: string;
  funnelFlowType?: string;
  funnelErrorContext?: string;
  /** By default the text of the second breadcrumb. */
  funnelResourceType?: string;
  funnelType: FunnelType;
  /** Counted from 1. */
  optionalStepNumbers: readonly number[];
  totalFunnelSteps: number;
  /** The first that finds an element selects the funnel's name. */
  funnelNameSelectors: readonly string[];
  stepConfiguration?: readonly StepConfiguration[];
  children: ReactNode;
}

/** A form inside a wizard, or inside another form, is part of that one's funnel. */
export function AnalyticsFunnelWrapper(props: AnalyticsFunnelProps) {
  const { isInFunnel } = useFunnelInfo();
  if (isInFunnel && props.funnelType === 'single-page') return props.children;
  return <AnalyticsFunnel {...props} />;
}

/** Follows a user through a form or a wizard: from its appearance to its success, or until it is given up. */
export function AnalyticsFunnel({
  funnelIdentifier,
  funnelFlowType,
  funnelErrorContext,
  funnelResourceType,
  funnelType,
  optionalStepNumbers,
  totalFunnelSteps,
  funnelNameSelectors,
  stepConfiguration,
  children,
}: AnalyticsFunnelProps) {
  const [funnelInteractionId, setFunnelInteractionId] = useState<string>();
  const [funnelNameSelector, setFunnelNameSelector] = useState(DEFAULT_FUNNEL_NAME_SELECTOR);
  const [submissionAttempt, setSubmissionAttempt] = useState(0);
  const funnelState = useRef<FunnelState>('default');
  const errorCount = useRef(0);
  const loadingButtonCount = useRef(0);
  const wizardCount = useRef(0);
  const latestFocusCleanupFunction = useRef<() => void>(undefined);
  const submitTime = useRef(0);
  const isSilent = useRef<boolean>(undefined);

  /** A form around a wizard leaves the reports to the wizard, for good. */
  function checkSilence(): boolean {
    isSilent.current ??= funnelType === 'single-page' && wizardCount.current > 0;
    return isSilent.current;
  }

  const start = useEventCallback(() => {
    const nameSelector =
      funnelNameSelectors.find((selector) => document.querySelector(selector)) ??
      DEFAULT_FUNNEL_NAME_SELECTOR;
    setFunnelNameSelector(nameSelector);
    if (checkSilence()) return;
    funnelState.current = 'default';
    const onlyStep = {
      number: 1,
      isOptional: false,
      name: selectorText(nameSelector) ?? '',
      stepIdentifier: funnelIdentifier,
    };
    setFunnelInteractionId(
      funnelEvents.funnelStart({
        funnelIdentifier,
        flowType: funnelFlowType,
        funnelNameSelector: nameSelector,
        optionalStepNumbers,
        funnelType,
        totalFunnelSteps,
        componentVersion: PACKAGE_VERSION,
        componentTheme: isVisualRefresh() ? 'vr' : 'classic',
        funnelVersion: '1.4',
        stepConfiguration: stepConfiguration ?? [onlyStep],
        resourceType: funnelResourceType ?? selectorText(SECOND_BREADCRUMB_SELECTOR),
      }),
    );
  });

  const end = useEventCallback(() => {
    if (checkSilence()) return;
    if (funnelState.current === 'validating') complete();
    if (funnelState.current === 'complete') {
      funnelEvents.funnelSuccessful({ funnelInteractionId, funnelIdentifier });
    } else {
      funnelEvents.funnelCancelled({ funnelInteractionId, funnelIdentifier });
      funnelState.current = 'cancelled';
    }
  });

  useEffect(() => {
    const timer = setTimeout(start, 1);
    return () => {
      clearTimeout(timer);
      end();
    };
  }, [start, end]);

  function complete() {
    reportTaskCompletion({
      taskIdentifier: funnelIdentifier,
      taskType: funnelType,
      timeToRespondAfterFormSubmit: Date.now() - submitTime.current,
      taskInteractionId: funnelInteractionId,
      taskFlowType: funnelFlowType,
    });
    funnelState.current = 'complete';
  }

  /** A submission has succeeded once no button is loading any more and no error is shown. */
  const checkSubmission = useEventCallback(() => {
    if (funnelState.current === 'complete') return;
    if (loadingButtonCount.current > 0) setTimeout(checkSubmission, 100);
    else if (errorCount.current === 0) complete();
    else funnelState.current = 'default';
  });

  function funnelSubmit() {
    // A task that stays on the page is completed once.
    if (checkSilence() || funnelState.current === 'complete') return;
    funnelState.current = 'validating';
    submitTime.current = Date.now();
    setTimeout(checkSubmission, 50);
  }

  const funnel = {
    funnelInteractionId,
    funnelIdentifier,
    funnelFlowType,
    funnelErrorContext,
    funnelType,
    optionalStepNumbers,
    totalFunnelSteps,
    funnelNameSelector,
    setFunnelInteractionId,
    funnelSubmit,
    funnelCancel() {},
    submissionAttempt,
    funnelNextOrSubmitAttempt: () => setSubmissionAttempt((count) => count + 1),
    funnelState,
    errorCount,
    loadingButtonCount,
    latestFocusCleanupFunction,
    isInFunnel: true,
    wizardCount,
  };
  return <FunnelContext value={funnel}>{children}</FunnelContext>;
}

/** The third item of the list: the second only stands for the breadcrumbs that a narrow page leaves out. */
const SECOND_BREADCRUMB_SELECTOR = '[data-analytics-metadata*="kelvraui.BreadcrumbGroup"] li:nth-child(3) a';

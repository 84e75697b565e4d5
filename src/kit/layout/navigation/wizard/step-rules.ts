import type { ReactNode } from 'react';

export interface WizardStep {
  title: string;
  /** Stands beside the title, usually as a link to help. */
  info?: ReactNode;
  description?: ReactNode;
  content: ReactNode;
  errorText?: ReactNode;
  isOptional?: boolean;
  analyticsMetadata?: { instanceIdentifier?: string; errorContext?: string };
}

export type StepStatus = 'active' | 'visited' | 'unvisited' | 'next';

interface WizardProgress {
  steps: readonly WizardStep[];
  activeIndex: number;
  /** The last step that was ever reached. */
  farthestIndex: number;
  allowSkipTo: boolean;
  isLoadingNextStep: boolean;
}

/** What the list of steps offers for one of them: "next" can be skipped to. */
export function getStepStatus(index: number, progress: WizardProgress): StepStatus {
  const { steps, activeIndex, farthestIndex, allowSkipTo, isLoadingNextStep } = progress;
  if (index === activeIndex) return 'active';
  if (isLoadingNextStep) return 'unvisited';
  if (index <= farthestIndex) return 'visited';
  const first = activeIndex + 1;
  const skipped = steps.slice(first, Math.max(first, index - 1) + 1);
  return allowSkipTo && skipped.every(({ isOptional }) => isOptional) ? 'next' : 'unvisited';
}

/** The step after all the optional ones that follow; none where nothing would be skipped. */
export function getSkipToIndex(steps: readonly WizardStep[], activeIndex: number): number | undefined {
  const first = activeIndex + 1;
  let target = first;
  while (target < steps.length - 1 && steps[target]?.isOptional) target += 1;
  return target > first ? target : undefined;
}

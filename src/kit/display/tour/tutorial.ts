import type { ReactNode } from 'react';

export interface TutorialStep {
  title: string;
  content: ReactNode;
  /** The place in the page that the step is about. */
  hotspotId: string;
  warningAlert?: ReactNode;
}

export interface TutorialTask {
  title: string;
  steps: readonly TutorialStep[];
}

export interface Tutorial {
  tasks: readonly TutorialTask[];
  completed?: boolean;

  /** What follows is for a list of tutorials. */
  title?: string;
  description?: ReactNode;
  /** The tutorial can't start yet; the alert says why. */
  prerequisitesNeeded?: boolean;
  prerequisitesAlert?: ReactNode;
  learnMoreUrl?: string;
  completedScreenDescription?: ReactNode;
}

export interface StepInfo {
  task?: TutorialTask;
  step?: TutorialStep;
  /** The step's place within its task. */
  localIndex: number;
  taskIndex: number;
}

/** Finds a step by its place among the steps of all tasks. */
export function getStepInfo(tasks: readonly TutorialTask[], index: number): StepInfo {
  const steps = tasks.flatMap((task, taskIndex) =>
    task.steps.map((step, localIndex) => ({ task, step, localIndex, taskIndex })),
  );
  return steps[index] ?? { localIndex: 0, taskIndex: 0 };
}

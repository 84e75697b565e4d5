/*
 * Lists the tasks of a running tutorial, each with its status and a section of steps that can be
 * opened, and a button to leave. The step index alone decides which task is current; from it
 * follow the status of every task and which section is open at first. What the user opens or
 * closes is kept here, not in the sections, and counts only for the task that was current at the
 * time.
 */
import { useState } from 'react';
import { InternalSpaceBetween } from '#src/kit/layout/space-between/space-between';
import { InternalButton } from '../../buttons/button/button';
import { InternalExpandableSection } from '../../panels/expandable-section/expandable-section';
import { InternalStatusIndicator } from '../../status/status-indicator/status-indicator';
import { InternalBox } from '../../text/box/internal-box';
import { getStepInfo, type TutorialTask } from '../tutorial';
import styles from './tutorial-panel.module.css';
import type { TaskStatus, TutorialPanelTexts } from './tutorial-panel-texts';

interface TutorialTasksProps {
  tasks: readonly TutorialTask[];
  /** Counted over all tasks. */
  stepIndex: number;
  texts: TutorialPanelTexts;
  onExit(): void;
}

/** Shows the steps of the current task, and of others on demand. */
export function TutorialTasks({ tasks, stepIndex, texts, onExit }: TutorialTasksProps) {
  // With tasks of 2, 3 and 1 steps, index 4 gives task 1. An index beyond the last step gives task
  // 0, so the first task then counts as current.
  const { taskIndex: currentIndex } = getStepInfo(tasks, stepIndex);
  // The list of open tasks is stored together with the current task it was made for.
  const [toggled, setToggled] = useState({ currentIndex, expanded: [currentIndex] });
  // Once the tutorial moves to another task the stored list no longer matches, and only the new
  // task is open. This is worked out while rendering, so no effect is needed and the old sections
  // are not drawn open for a moment.
  const { expanded } = toggled.currentIndex === currentIndex ? toggled : { expanded: [currentIndex] };

  // Starts from the list as it is shown, not as it is stored, so the first toggle after a change
  // of task doesn't bring back old entries. With task 1 current and [1] open, toggling 0 gives [1,
  // 0], and toggling 1 after that gives [0].
  function toggle(index: number) {
    const others = expanded.filter((other) => other !== index);
    setToggled({ currentIndex, expanded: expanded.includes(index) ? others : [...others, index] });
  }

  return (
    <InternalSpaceBetween size="l">
      <ol className={styles.tasks}>
        {tasks.map((task, index) => (
          <TutorialTaskList
            // biome-ignore lint/suspicious/noArrayIndexKey: a task is its place among the others.
            key={index}
            task={task}
            index={index}
            status={index < currentIndex ? 'success' : index === currentIndex ? 'in-progress' : 'pending'}
            isExpanded={expanded.includes(index)}
            texts={texts}
            onToggle={() => toggle(index)}
          />
        ))}
      </ol>
      <InternalButton formAction="none" onClick={onExit}>
        {texts.dismissTutorialButtonText}
      </InternalButton>
    </InternalSpaceBetween>
  );
}

interface TutorialTaskListProps {
  task: TutorialTask;
  index: number;
  status: TaskStatus;
  /**
   * The section doesn't open by itself; it asks through onToggle and waits for this to change.
   */
  isExpanded: boolean;
  texts: TutorialPanelTexts;
  onToggle(): void;
}

function TutorialTaskList({ task, index, status, isExpanded, texts, onToggle }: TutorialTaskListProps) {
  const title = texts.taskTitle(index, task.title);
  // Seen, the header says only the number of steps. Its accessible name puts the task's title in
  // front, since two tasks may have the same number.
  const totalSteps = texts.labelTotalSteps(task.steps.length);
  return (
    <li className={styles.task}>
      <div className={styles['task-title']}>
        <InternalStatusIndicator type={status} iconAriaLabel={texts.labelsTaskStatus[status]} />
        <InternalBox
          variant="h3"
          fontSize="body-m"
          fontWeight="bold"
          padding="n"
          color={status === 'success' ? 'text-status-success' : 'text-status-inactive'}
        >
          {title}
        </InternalBox>
      </div>
      <InternalExpandableSection
        variant="footer"
        className={styles['task-steps']}
        headerText={totalSteps}
        headerAriaLabel={`${title} ${totalSteps}`}
        expanded={isExpanded}
        onChange={onToggle}
      >
        <ol className={styles.steps}>
          {task.steps.map((step, stepIndex) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: two steps may point at one place.
            <li key={stepIndex}>{texts.stepTitle(stepIndex, step.title)}</li>
          ))}
        </ol>
      </InternalExpandableSection>
    </li>
  );
}

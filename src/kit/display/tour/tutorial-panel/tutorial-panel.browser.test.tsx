/*
 * Renders the panel in a real browser inside a hand-filled hotspot context, so a test decides by
 * props which tutorial runs and at which step. What the panel reports goes to two mocks that both
 * tests share and that are not cleared in between. The first test goes through the list of
 * tutorials; the second goes through a running one, its end and its completion.
 */
import { expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { HotspotContext } from '../hotspot-context';
import { samplePanelTexts } from '../tour-samples';
import type { Tutorial } from '../tutorial';
import { TutorialPanel } from './tutorial-panel';

/**
 * Each step gets an id from the title and its place: two steps of Describe become Describe0 and
 * Describe1.
 */
const makeTask = (title: string, steps: number) => ({
  title,
  steps: Array.from({ length: steps }, (_, index) => ({ hotspotId: `${title}${index}`, title, content: '' })),
});
/**
 * Counted over all tasks, steps 0 and 1 belong to Describe, 2 to 4 to Pair, and 5 to Measure.
 */
const tutorial: Tutorial = {
  title: 'First asset',
  tasks: [makeTask('Describe', 2), makeTask('Pair', 3), makeTask('Measure', 1)],
};
const onStartTutorial = vi.fn();
const onExitTutorial = vi.fn();

/**
 * Without a current tutorial the list is shown, otherwise the view of the running one. Pressing a
 * button changes nothing here by itself, as the context only calls the mocks.
 */
function Panel({ current = null, step = 0 }: { current?: Tutorial | null; step?: number }) {
  const context = {
    currentTutorial: current,
    currentStepIndex: step,
    getContentForId: () => null,
    registerHotspot() {},
    unregisterHotspot() {},
    onStartTutorial,
    onExitTutorial,
  };
  return (
    <HotspotContext value={context}>
      <TutorialPanel
        i18nStrings={samplePanelTexts}
        tutorials={[
          tutorial,
          {
            ...tutorial,
            title: 'Alarms',
            prerequisitesNeeded: true,
            prerequisitesAlert: 'Add an asset first.',
          },
        ]}
      />
    </HotspotContext>
  );
}

test('a tutorial starts from its box, unless something is missing first', async () => {
  await render(<Panel />);
  const start = page.getByRole('button', { name: 'Start' });
  await start.click();
  expect(onStartTutorial.mock.lastCall?.[0].detail).toEqual({ tutorial });
  await page.getByRole('button', { name: 'Alarms' }).click();
  await expect.element(page.getByText('Add an asset first.')).toBeVisible();
  // The locator looks again at each use. With the second box open too, the Start button at place 1
  // is the one of Alarms.
  await expect.element(start.nth(1)).toBeDisabled();
});

test('the panel follows the tutorial from task to task', async () => {
  const getOpenTasks = () =>
    [...document.querySelectorAll('[role="button"][aria-expanded="true"]')].map(({ ariaLabel }) => ariaLabel);
  // Step 4 is the last of Pair, so the task before it is done and the one after it is still to do.
  const { rerender } = await render(<Panel current={tutorial} step={4} />);
  expect(getOpenTasks()).toEqual(['Task 2: Pair Steps: 3']);
  const states = page
    .getByRole('img')
    .elements()
    .map(({ ariaLabel }) => ariaLabel);
  expect(states).toEqual(['Done', 'In progress', 'To do']);
  // Opening another task by hand leaves the current one open.
  await page.getByText('Steps: 2').click();
  expect(getOpenTasks()).toEqual(['Task 1: Describe Steps: 2', 'Task 2: Pair Steps: 3']);
  // Step 5 lies in another task, so what was opened by hand is forgotten and only Measure is open.
  await rerender(<Panel current={tutorial} step={5} />);
  expect(getOpenTasks()).toEqual(['Task 3: Measure Steps: 1']);
  await page.getByRole('button', { name: 'Leave the tutorial' }).click();
  expect(onExitTutorial).toHaveBeenCalledOnce();
  await rerender(<Panel current={{ ...tutorial, completed: true }} step={5} />);
  await expect.element(page.getByRole('status')).toHaveTextContent(samplePanelTexts.completionScreenTitle);
});

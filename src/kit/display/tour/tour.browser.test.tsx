/*
 * Plays a tour in the browser by keyboard and by click, and checks which step is open, where the
 * focus is and what the owner was told. Each event goes into `told` as a short text such as "next
 * 1", so that one comparison at the end of a test checks the events, their order and that there
 * were no others.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { AnnotationContext } from './annotation-context';
import { Hotspot } from './hotspot';
import { sampleAnnotationTexts } from './tour-samples';
import type { Tutorial } from './tutorial';

/**
 * Each letter becomes a step whose hotspot id and title are that letter.
 */
const task = (title: string, ids: string) => ({
  title,
  steps: [...ids].map((hotspotId) => ({ hotspotId, title: hotspotId, content: `About ${hotspotId}` })),
});
/**
 * Counted across both tasks, a is step 0, b 1, c 2, d 3 and e 4. These are the numbers in the
 * expected events.
 */
const tutorial: Tutorial = { tasks: [task('Assets', 'ab'), task('Sensors', 'cde')] };
const told = vi.fn();
beforeEach(() => void told.mockClear());

/**
 * Draws one hotspot for each letter, in the order given, which is also the order in which they
 * register. The form records clicks that reach it; as no expected list has "click", the tests also
 * prove that presses within a hotspot stop there.
 */
function Page({ ids, current = tutorial }: { ids: string; current?: Tutorial }) {
  return (
    <AnnotationContext
      currentTutorial={current}
      i18nStrings={sampleAnnotationTexts}
      onStepChange={({ detail }) => told(`${detail.reason} ${detail.step}`)}
      onFinish={() => told('finish')}
    >
      <form onClick={() => told('click')} onKeyUp={() => {}}>
        {[...ids].map((id) => (
          <Hotspot key={id} hotspotId={id} data-testid={id} direction="right" />
        ))}
      </form>
    </AnnotationContext>
  );
}

const button = (name: string) => page.getByRole('button', { name, exact: true });
const expectStep = (name: string) => expect.element(page.getByRole('dialog')).toHaveAccessibleName(name);

test('the keyboard leads through all tasks, and Finish is left to the owner', async () => {
  await render(<Page ids="abcde" />);
  await expect.element(button('Dismiss')).toHaveFocus();
  // The first step has no Previous button, so one Tab leads from Dismiss to Next. Later steps need
  // two. The four repeats give steps 2, 3 and 4, and then Finish.
  await userEvent.keyboard(`{Tab}{Enter}${'{Tab}{Tab}{Enter}'.repeat(4)}`);
  await expectStep('Task 2: Sensors Step 3/3');
  // Finish changes nothing by itself, so the step is still open and Shift+Tab goes from Finish to
  // Previous.
  await userEvent.keyboard('{Shift>}{Tab}{/Shift}{Enter}');
  expect(told.mock.calls.flat()).toEqual(['next 1', 'next 2', 'next 3', 'next 4', 'finish', 'previous 3']);
});

test('Escape gives the focus to the hotspot, which opens the step again', async () => {
  await render(<Page ids="abx" />);
  await expect.element(button('Dismiss')).toHaveFocus();
  await userEvent.keyboard('{Escape}');
  await expect.element(button('Open step 1 of 2')).toHaveFocus();
  await userEvent.keyboard('{Enter}');
  await expectStep('Task 1: Assets Step 1/2');
  // Dismissing told the owner nothing; only the opening did.
  expect(told.mock.calls.flat()).toEqual(['open 0']);
  await expect.element(page.getByTestId('x')).toBeEmptyDOMElement();
});

test('the tour keeps to the hotspots that are on the page', async () => {
  // Step 0 has no hotspot here. The mounted e and c have the indexes 4 and 2, so the tour falls
  // back to c, the first step of the second task. Next would lead to d, which is not there yet.
  const screen = await render(<Page ids="ec" />);
  await expectStep('Task 2: Sensors Step 1/3');
  await expect.element(button('Next')).toBeDisabled();
  await screen.rerender(<Page ids="ecdb" />);
  await expect.element(button('Next')).toBeEnabled();
  // Of two that are equally near, the one that came first.
  await screen.rerender(<Page ids="edb" />);
  // From step 2, d at 3 and b at 1 are both one step away.
  await expectStep('Task 2: Sensors Step 2/3');
  expect(told.mock.calls.flat()).toEqual(['auto-fallback 2', 'auto-fallback 3']);
});

test('another tutorial starts silently at its first step, and a completed one shows nothing', async () => {
  const screen = await render(<Page ids="ab" />);
  await button('Next').click();
  // In this tutorial b is step 0 and a is step 1. Had the former step 1 been kept, the dialog
  // would read "Step 2/2".
  await screen.rerender(<Page ids="ab" current={{ tasks: [task('Users', 'ba')] }} />);
  await expectStep('Task 1: Users Step 1/2');
  await screen.rerender(<Page ids="ab" current={{ ...tutorial, completed: true }} />);
  await expect.element(page.getByRole('button')).not.toBeInTheDocument();
  expect(told.mock.calls.flat()).toEqual(['next 1']);
});

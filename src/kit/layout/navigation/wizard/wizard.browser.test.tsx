/*
 * Runs the whole wizard in a browser and checks what the funnel hears of a task and where the
 * focus goes. AssetWizard supplies steps and texts that a test can override, and SavingWizard adds
 * a save that ends only when the test says so. Events may arrive late, so the tests poll for some
 * that they expect, and wait a fixed time before they state that one is missing.
 */
import { useState } from 'react';
import { expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { listenToFunnels } from '#src/kit/core/funnel/fixture-funnel-events';
import { Button } from '#src/kit/display/buttons/button/button';
import { Form } from '#src/kit/forms/form/form';
import type { WizardProps } from './internal-wizard';
import type { WizardStep } from './step-rules';
import { Wizard } from './wizard';

const { heard } = listenToFunnels();
const clickButton = (name: string) => page.getByRole('button', { name, exact: true }).click();
/** Longer than it takes to judge a submission. */
const judge = () => new Promise((resolve) => setTimeout(resolve, 80));

/**
 * Only the middle step is optional, so skipping from the first leads to the third.
 */
const steps: WizardStep[] = [
  { title: 'Machine', content: <input aria-label="Machine" /> },
  { title: 'Positions', isOptional: true, content: 'None' },
  { title: 'Summary', content: 'All' },
];

function AssetWizard(props: Partial<WizardProps>) {
  return (
    <Wizard
      steps={steps}
      i18nStrings={{
        skipToButtonLabel: ({ title }, number) => `Skip to ${title} (${number})`,
        cancelButton: 'Cancel',
        previousButton: 'Previous',
        nextButton: 'Next',
        submitButton: 'Add',
      }}
      {...props}
    />
  );
}

/** Loads from the last click on until it is told that everything is saved. */
function SavingWizard({ isSaved }: { isSaved: boolean }) {
  const [isSubmitted, setSubmitted] = useState(false);
  // Turns true with the click on Add and false again with isSaved, which the test sets through
  // rerender.
  return <AssetWizard isLoadingNextStep={isSubmitted && !isSaved} onSubmit={() => setSubmitted(true)} />;
}

test('the funnel hears of every step in order, and of the end once everything is saved', async () => {
  const { rerender, unmount } = await render(<SavingWizard isSaved={false} />);
  await expect.poll(heard).toEqual(['funnelStart', 'funnelStepStart']);
  await clickButton('Next');
  await clickButton('Next');
  await clickButton('Add');
  await judge();
  // The step is still loading, so the submission isn't judged a success yet.
  expect(heard()).not.toContain('funnelComplete');
  await rerender(<SavingWizard isSaved />);
  await expect.poll(heard).toContain('funnelComplete');
  // A second submission after the end must not be reported as another funnelComplete.
  await clickButton('Add');
  await judge();
  await unmount();
  const next = ['funnelStepNavigation', 'funnelStepComplete', 'funnelStepStart'];
  // The first two events, the start of the funnel and of its first step, were checked above.
  expect(heard().slice(2)).toEqual([
    ...next,
    ...next,
    'funnelComplete',
    'funnelSuccessful',
    'funnelStepComplete',
  ]);
});

test('a task whose last step shows an error is not done', async () => {
  const { unmount } = await render(
    <AssetWizard steps={[{ ...(steps[2] as WizardStep), errorText: 'Not saved' }]} />,
  );
  await expect.poll(heard).toContain('funnelError');
  await clickButton('Add');
  await judge();
  await unmount();
  expect(heard().at(-1)).toBe('funnelCancelled');
});

test('neither the steps of a wizard in a form nor the form in a step end the task', async () => {
  // Its primary button sits in a step and mustn't count as the wizard's own.
  const inner = <Form actions={<Button variant="primary">Save</Button>} />;
  const { unmount } = await render(
    <Form>
      <AssetWizard steps={[{ title: 'Machine', content: inner }, ...steps]} />
    </Form>,
  );
  await expect.poll(heard).toContain('funnelStepStart');
  await clickButton('Save');
  await clickButton('Next');
  await judge();
  await unmount();
  expect(heard()).not.toContain('funnelComplete');
  // The outer form, the wizard and the inner form share one funnel.
  expect(heard().filter((type) => type === 'funnelStart')).toHaveLength(1);
});

test('the focus goes to each new step, and never gets lost with a button', async () => {
  const onNavigate = vi.fn();
  const { rerender } = await render(<AssetWizard allowSkipTo onNavigate={onNavigate} />);
  const focused = () => document.activeElement?.textContent;
  expect(focused()).toBe('Machine');
  await userEvent.keyboard('{Tab}');
  await expect.element(page.getByRole('textbox')).toHaveFocus();
  // The label counts from 1 and the event from 0, hence 3 here and 2 below.
  await clickButton('Skip to Summary (3)');
  expect(focused()).toBe('Summary');
  await clickButton('Machine');
  expect(focused()).toBe('Machine');
  expect(onNavigate.mock.calls.map(([{ detail }]) => detail)).toEqual([
    { requestedStepIndex: 2, reason: 'skip' },
    { requestedStepIndex: 0, reason: 'step' },
  ]);

  (page.getByRole('button', { name: 'Skip to' }).element() as HTMLElement).focus();
  // Without allowSkipTo the focused skip button is removed, and its cleanup passes the focus to
  // Next.
  await rerender(<AssetWizard />);
  await expect.element(page.getByRole('button', { name: 'Next' })).toHaveFocus();
});

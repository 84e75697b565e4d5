/*
 * Runs whole funnels in a browser and compares the order of the events that the host hears. `Task`
 * is a funnel with one step, and the small components in it play a save button, a shown error, a
 * named part and a wizard. The tests wait by polling or by fixed pauses, because a funnel starts 1
 * ms after its mount and looks at a submission 50 ms after the click.
 */
import { type ReactNode, useContext, useEffect, useState } from 'react';
import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { InternalButton } from '#src/kit/display/buttons/button/button';
import { FunnelContext, type FunnelType, useFunnelInfo } from '../contexts/funnel';
import { AnalyticsFunnelWrapper } from './analytics-funnel';
import { KeyedAnalyticsFunnelStep } from './analytics-funnel-step';
import { AnalyticsFunnelSubStep } from './analytics-funnel-sub-step';
import { listenToFunnels } from './fixture-funnel-events';
import { funnelKeyAttribute } from './funnel-selectors';
import { useFunnelError } from './use-funnel-error';
import { useFunnelSubStep } from './use-funnel-sub-step';

const { heard, getEvents } = listenToFunnels();

function Task({ type = 'single-page', children }: { type?: FunnelType; children?: ReactNode }) {
  return (
    <AnalyticsFunnelWrapper
      funnelType={type}
      funnelNameSelectors={['h1']}
      optionalStepNumbers={[]}
      totalFunnelSteps={1}
    >
      <KeyedAnalyticsFunnelStep stepNumber={1}>
        <h1>Add asset</h1>
        {children}
      </KeyedAnalyticsFunnelStep>
    </AnalyticsFunnelWrapper>
  );
}

/** Loads from its click on until it is told that the task is saved. */
function Submit({ isSaved = true }: { isSaved?: boolean }) {
  const { funnelSubmit } = useFunnelInfo();
  const [isClicked, setClicked] = useState(false);
  const submit = () => {
    funnelSubmit();
    setClicked(true);
  };
  return (
    <InternalButton loading={isClicked && !isSaved} onClick={submit}>
      Save
    </InternalButton>
  );
}

function FieldError() {
  // Without a root element the report is never called, but the error still raises the funnel's
  // `errorCount`.
  useFunnelError(true, undefined, () => {});
  return null;
}

function Block({ name }: { name: string }) {
  const { funnelSubStepProps } = useFunnelSubStep();
  return (
    <section {...funnelSubStepProps}>
      <h2 {...funnelKeyAttribute('substep-name')}>{name}</h2>
    </section>
  );
}

/** What a wizard tells the form that it stands in. */
function Wizard() {
  const { wizardCount } = useContext(FunnelContext);
  // The form around it starts in a timer after the effects, so it finds a count of 1 and stays
  // silent.
  useEffect(() => {
    wizardCount.current += 1;
  }, [wizardCount]);
  return <Task type="multi-page" />;
}

test('a task that is submitted without an error has succeeded, once nothing is loading any more', async () => {
  const task = (isSaved: boolean) => (
    <Task>
      <AnalyticsFunnelSubStep>Name</AnalyticsFunnelSubStep>
      <Submit isSaved={isSaved} />
    </Task>
  );
  const { rerender, unmount } = await render(task(false));
  await expect.poll(heard).toEqual(['funnelStart', 'funnelStepStart']);
  expect(getEvents()[0]?.funnelName).toBe('Add asset');
  expect(getEvents()[1]).toMatchObject({
    totalSubSteps: 1,
    funnelInteractionId: getEvents()[0]?.funnelInteractionId,
  });
  await page.getByRole('button').click();
  // The first check comes 50 ms after the click and finds the button loading, so it asks again 100
  // ms later. At 80 ms a funnel that ignored the loading would have completed already.
  await new Promise((resolve) => setTimeout(resolve, 80));
  expect(heard()).not.toContain('funnelComplete');
  await rerender(task(true));
  await expect.poll(heard).toContain('funnelComplete');
  await unmount();
  // Completing the task doesn't send the success; the funnel's cleanup does at the unmount, which
  // is why it stands near the end.
  expect(heard().slice(-2)).toEqual(['funnelSuccessful', 'funnelStepComplete']);
});

test('a part that joins a step later is told with the others', async () => {
  const task = (names: string[]) => (
    <Task>
      {names.map((name) => (
        <AnalyticsFunnelSubStep key={name}>
          <Block name={name} />
        </AnalyticsFunnelSubStep>
      ))}
    </Task>
  );
  const { rerender } = await render(task(['Name']));
  // The step has to be reported with one part first, or the second would be no change.
  await new Promise((resolve) => setTimeout(resolve, 80));
  await rerender(task(['Name', 'Sensors']));
  await expect.poll(heard).toEqual(['funnelStart', 'funnelStepStart', 'funnelStepChange']);
  expect(getEvents()[2]).toMatchObject({
    totalSubSteps: 2,
    subStepConfiguration: [
      { name: 'Name', number: 1 },
      { name: 'Sensors', number: 2 },
    ],
  });
});

test('a task that is left while it shows an error was given up', async () => {
  const { unmount } = await render(
    <Task>
      <FieldError />
      <Submit />
    </Task>,
  );
  // An error counts only once the funnel has its interaction id, so the click has to wait for the
  // start.
  await expect.poll(heard).toHaveLength(2);
  await page.getByRole('button').click();
  // The check at 50 ms finds one error and sets the state back to `default`. An unmount before it
  // would find `validating` and report a success.
  await new Promise((resolve) => setTimeout(resolve, 80));
  await unmount();
  expect(heard()).toEqual(['funnelStart', 'funnelStepStart', 'funnelCancelled']);
});

// In the first case the inner form adds no funnel of its own. In the second the outer form does,
// but leaves the reports to the wizard. Both give one start, and a cancellation since nothing was
// submitted.
test.each<[string, ReactNode]>([
  [
    'a form in a wizard is part of it',
    <Task key="wizard" type="multi-page">
      <Task />
    </Task>,
  ],
  [
    'a form leaves the reports to the wizard in it',
    <Task key="form">
      <Wizard />
    </Task>,
  ],
])('%s', async (_, task) => {
  const { unmount } = await render(task);
  await expect.poll(heard).toContain('funnelStepStart');
  await unmount();
  expect(heard()).toEqual(['funnelStart', 'funnelStepStart', 'funnelCancelled']);
});

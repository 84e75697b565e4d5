/*
 * Checks when a sub-step reports that the user enters or leaves it, with real key presses and
 * clicks. `Funnel` supplies only a context with an interaction id, so no funnel or step events mix
 * with those of the sub-steps. The host's `vistrel` is a mock whose calls `heard` shortens to an
 * event type and a part's name.
 */
import { type ReactNode, useContext, useState } from 'react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { FunnelContext } from '../contexts/funnel';
import { AnalyticsFunnelSubStep } from './analytics-funnel-sub-step';
import { funnelKeyAttribute } from './funnel-selectors';
import { useFunnelSubStep } from './use-funnel-sub-step';

const vistrel = vi.fn();
const heard = () =>
  vistrel.mock.calls.map(
    ([, { eventInteractionMetaData: data }]) => `${data.funnelEventType} ${data.subStepName}`,
  );

beforeEach(() => void Object.assign(window, { vistrel }));
afterEach(() => {
  vistrel.mockClear();
  Object.assign(window, { vistrel: undefined });
});

function Funnel({ children }: { children: ReactNode }) {
  const outside = useContext(FunnelContext);
  // The interaction id is what switches the watching on. State keeps the context value the same
  // object at later renders.
  const [funnel] = useState({ ...outside, funnelInteractionId: 'f1', isInFunnel: true });
  return <FunnelContext value={funnel}>{children}</FunnelContext>;
}

function Block({ name }: { name: string }) {
  const { subStepRef, funnelSubStepProps } = useFunnelSubStep();
  // The section's id is what the button's `data-kelvraui-referrer-id` below refers to.
  return (
    <section id={name} ref={subStepRef} {...funnelSubStepProps}>
      <h2 {...funnelKeyAttribute('substep-name')}>{name}</h2>
      <input aria-label={`${name} from`} />
      <input aria-label={`${name} to`} />
    </section>
  );
}

const twoBlocks = (
  <>
    <AnalyticsFunnelSubStep>
      <Block name="Velocity" />
    </AnalyticsFunnelSubStep>
    <AnalyticsFunnelSubStep>
      <Block name="Temperature" />
    </AnalyticsFunnelSubStep>
    <button type="button" data-kelvraui-referrer-id="Temperature">
      Shown elsewhere by Temperature
    </button>
    <button type="button">Elsewhere</button>
  </>
);

test('a funnel hears of each part that the user enters and leaves, by key or by mouse', async () => {
  await render(<Funnel>{twoBlocks}</Funnel>);
  await userEvent.keyboard('{Tab}');
  await expect.poll(heard).toEqual(['funnelSubStepStart Velocity']);
  // The first Tab moves to the second input of Velocity and reports nothing; the next one reaches
  // Temperature, which adds a leave and an enter to make three events.
  await userEvent.keyboard('{Tab}{Tab}');
  await expect.poll(heard).toHaveLength(3);
  expect(heard().slice(1)).toEqual(['funnelSubStepComplete Velocity', 'funnelSubStepStart Temperature']);

  await page.getByLabelText('Temperature to').click();
  // This button lies outside the section but refers to it, so the focus still counts as inside;
  // only the click on the next button adds the fourth event.
  await page.getByText('Shown elsewhere').click();
  await page.getByText('Elsewhere', { exact: true }).click();
  await expect.poll(heard).toHaveLength(4);
  expect(heard()[3]).toBe('funnelSubStepComplete Temperature');
  expect(document.activeElement?.textContent).toBe('Elsewhere');
});

test('outside a funnel nobody is watched', async () => {
  await render(twoBlocks);
  await userEvent.keyboard('{Tab}{Tab}{Tab}');
  await page.getByText('Elsewhere', { exact: true }).click();
  // With no interaction id the sub-step's props are empty, so the section gets neither the
  // attribute nor the focus handlers.
  expect(document.querySelector('[data-analytics-funnel-substep]')).toBeNull();
  expect(vistrel).not.toHaveBeenCalled();
});

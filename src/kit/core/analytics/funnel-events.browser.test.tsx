/*
 * Checks what reaches the page's `vistrel` function when funnel, performance and component events
 * are called, with a mock standing in its place. The page is rendered for real, so names and
 * positions are read from its elements through selectors. The id of the funnel started last lives
 * in the module, so a later event can belong to a funnel that an earlier call began.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { render } from 'vitest-browser-react';
import { funnelEvents } from './funnel-events';
import { componentEvents, performanceEvents } from './performance-events';

const vistrel = vi.fn();
beforeEach(() => {
  vistrel.mockClear();
  Object.assign(window, { vistrel });
});

function getSent() {
  return vistrel.mock.calls.map(([, event]) => event);
}

test('a funnel tells its names from identifiers first, then from the page', async () => {
  await render(
    <>
      <h1 id="name">Add asset</h1>
      <h2 id="step">
        Details <a href="#info">Info</a>
      </h2>
      <div className="sub-step" />
      <div className="sub-step" id="second" />
    </>,
  );
  // No id is given here, so a new one is made and returned; the first expected event must carry
  // that same id.
  const id = funnelEvents.funnelStart({ funnelNameSelector: '#name', flowType: 'create' });
  funnelEvents.funnelStart({
    funnelNameSelector: '#name',
    funnelIdentifier: 'add-asset',
    funnelInteractionId: 'given',
    stepConfiguration: [{ name: 'One', stepIdentifier: 'one' }],
  });
  // Names no funnel, so it belongs to `given`, the one started last. The number 0 counts as not
  // told: `#second` is looked up among the two `.sub-step` elements, found at index 1 and reported
  // as 2.
  funnelEvents.funnelSubStepStart({
    stepNameSelector: '#step',
    subStepAllSelector: '.sub-step',
    subStepSelector: '#second',
    subStepNumber: 0,
    subStepIdentifier: 'location',
    stepNumber: 3,
  });
  // `toEqual` passes over keys whose value is undefined, so the `theme` that nobody gave needs no
  // mention.
  expect(getSent().map((event) => event.eventInteractionMetaData)).toEqual([
    {
      funnelEventType: 'funnelStart',
      funnelInteractionId: id,
      funnelName: 'Add asset',
      uxFunnelName: 'Add asset',
      serviceProvidedName: false,
      flowType: 'create',
    },
    {
      funnelEventType: 'funnelStart',
      funnelInteractionId: 'given',
      funnelName: 'add-asset',
      uxFunnelName: 'Add asset',
      serviceProvidedName: true,
      stepConfiguration: [{ name: 'one' }],
    },
    {
      funnelEventType: 'funnelSubStepStart',
      subStepName: 'location',
      subStepNumber: 2,
      stepName: 'Details',
      funnelInteractionId: 'given',
      stepNumber: 3,
    },
  ]);
});

test('an unreadable selector is reported, and the event goes out without the field', () => {
  // `[` isn't a valid selector, so the query throws. Fields are worked out before the event is
  // sent, which puts the report of the failure first.
  funnelEvents.funnelStepStart({ stepNameSelector: '[', totalSubSteps: 1 });
  expect(getSent()).toEqual([
    expect.objectContaining({ eventContext: 'extractText', eventSource: 'vistrelInternal' }),
    expect.objectContaining({ eventType: 'funnelInteraction' }),
  ]);
  expect(getSent()[1].eventInteractionMetaData.stepName).toBeUndefined();
});

test('only a time that passed is a metric', () => {
  performanceEvents.tableInteraction({ interactionTime: 0 });
  expect(vistrel).not.toHaveBeenCalled();
  performanceEvents.tableInteraction({ interactionTime: 12, userAction: 'sort' });
  expect(getSent()).toEqual([expect.objectContaining({ eventType: 'performance', eventSource: 'glimmet' })]);
  expect(getSent()[0].operationalData.metricList[0]).toMatchObject({
    metricName: 'timeToRespondToTableAction',
    metricValue: 12,
  });
});

test('without a host nothing leaves the page, and nothing fails', () => {
  // The mock comes back with the next `beforeEach`.
  Object.assign(window, { vistrel: undefined });
  const mounted = { componentName: 'Table' };
  expect(componentEvents.componentMounted(mounted)).not.toBe(componentEvents.componentMounted(mounted));
  expect(vistrel).not.toHaveBeenCalled();
});

/*
 * Checks what usage metrics send to a host page by putting fake host functions on the window and
 * rendering a button that registers itself. The tests cover which events go out, what happens when
 * the host throws, and which metrics are refused before sending.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { render } from 'vitest-browser-react';
import { sendAnalyticsEvent } from '../analytics/send-analytics-event';
import { MetricsReporter } from './usage-metrics';
import { useComponentRegistration } from './use-component-registration';

function Button({ variant }: { variant: string | number }) {
  useComponentRegistration('Button', { props: { variant } });
  return null;
}

// Restoring mocks brings back the console, but the host functions are plain window properties and
// have to be cleared by hand.
afterEach(() => {
  vi.restoreAllMocks();
  Object.assign(window, { vistrel: undefined, KELVRAC: undefined });
});

test('a hosting console hears once of the page, the kit and each kind of use', async () => {
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  new MetricsReporter('components', '3.0.0').logComponentsLoaded();
  expect(error).toHaveBeenCalledExactlyOnceWith('Metrics need to be initialized first.');

  const vistrel = vi.fn();
  Object.assign(window, { vistrel });
  await render(
    <>
      <Button variant="normal" />
      <Button variant="normal" />
      <Button variant={Number.NaN} />
    </>,
  );
  // The first argument is the command name, so only the event is kept.
  const events = vistrel.mock.calls.map(([, event]) => event);
  // Three buttons give two button events, because the second "normal" one repeats a use already
  // reported.
  expect(events.map(({ eventName, eventValue }) => `${eventName} ${eventValue}`)).toEqual([
    `kelvraui-viewport-width ${innerWidth}`,
    `kelvraui-viewport-height ${innerHeight}`,
    'kelvraui_components_c30 1',
    'kelvraui_button_c30 1',
    'kelvraui_button_c30 1',
  ]);
  expect(events[3].eventDetail).toBe(
    '{"o":"main","s":"button","t":"corvexa","a":"used","f":"react","v":"3.0.0(50863f69)","c":{"props":{"variant":"normal"}}}',
  );
  // JSON would turn a bare NaN into null, so the value has to become text first.
  expect(events[4].eventDetail).toContain('{"variant":"NaN"}');
});

test('a console whose metrics fail shows its page all the same', async () => {
  const complain = vi.spyOn(console, 'error').mockImplementation(() => {});
  const fail = () => {
    throw new Error('Full');
  };
  // The second host clears the client log of the first; otherwise that log would be found again
  // and the metrics function never reached.
  for (const host of [{ KELVRAC: { Murrel: { log: fail } } }, { KELVRAC: undefined, vistrel: fail }]) {
    Object.assign(window, host);
    const { container } = await render(
      <p>
        Shown
        <Button variant={Object.keys(host).join()} />
      </p>,
    );
    expect(container.textContent).toBe('Shown');
    sendAnalyticsEvent({});
  }
  expect(complain).toHaveBeenCalled();
});

test('the console’s client log comes first; what it could not take is dropped', () => {
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  const log = vi.fn();
  const vistrel = vi.fn();
  Object.assign(window, { vistrel, KELVRAC: { Murrel: { log } } });
  const reporter = new MetricsReporter('components', '3.0.0');
  reporter.initMetrics('corvexa');
  reporter.sendMetric('width', 7, 'px');
  expect(log).toHaveBeenCalledExactlyOnceWith('width', 7, 'px');

  reporter.sendMetric('two words', 1);
  // The lengths here and below are one past the limits of 1000, 4000 and 50 characters.
  reporter.sendMetric('n'.repeat(1001), 1);
  reporter.sendMetric('width', 1, 'd'.repeat(4001));
  reporter.sendVistrelMetric({ eventType: 't'.repeat(51) });
  expect(log).toHaveBeenCalledOnce();
  expect(vistrel).not.toHaveBeenCalled();
  // Cutting each message to 28 characters keeps the long inputs out of the comparison.
  expect(error.mock.calls.map(([message]) => message.slice(0, 28))).toEqual([
    'Invalid metric name: two wor',
    'Metric name nnnnnnnnnnnnnnnn',
    'Detail for metric width is t',
    'Event type for metric is too',
  ]);
});

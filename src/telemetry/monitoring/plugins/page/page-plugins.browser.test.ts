import { expect, onTestFinished, test, vi } from 'vitest';
import { startFixtureClient } from '../../fixture-client';
import { buildJsErrorEvent, type ErrorReport } from '../js-error-event';

test.each<[ErrorReport, object]>([
  [{}, { type: 'undefined', message: 'undefined' }],
  [
    { type: 'error', error: 'oops' },
    { type: 'oops', message: 'oops' },
  ],
  [
    { type: 'unhandledrejection', error: 0 },
    { type: 'unhandledrejection', message: '0' },
  ],
  [
    { type: 'error', message: 'Script error.', filename: 'https://app.example/?code=1', lineno: 3 },
    { type: 'error', message: 'Script error.', filename: 'https://app.example/', lineno: 3 },
  ],
  [
    {
      type: 'error',
      lineno: 3,
      error: { name: 'RangeError', message: 'far', lineNumber: 4, stack: 'abcdef' },
    },
    { type: 'RangeError', message: 'far', lineno: 4, stack: 'abcde...' },
  ],
])('the error %j is told as %j', (report, details) => {
  expect(buildJsErrorEvent(report, 5)).toEqual({ version: '1.0.0', ...details });
});

test('uncaught errors are recorded unless ignored, and those that are handed in always', () => {
  vi.spyOn(console, 'error').mockReturnValue();
  const ignore = ({ message }: ErrorReport) => message === 'noise';
  const { client, details } = startFixtureClient({ telemetries: [['errors', { ignore }]] });
  for (const message of ['noise', 'crash']) window.dispatchEvent(new ErrorEvent('error', { message }));
  window.dispatchEvent(
    new PromiseRejectionEvent('unhandledrejection', { promise: Promise.resolve(), reason: 'no' }),
  );
  client.recordError(new ErrorEvent('error', { message: 'noise' }));
  expect(details('js_error').map(({ message }) => message)).toEqual(['crash', 'no', 'noise']);
});

test('a click is recorded once, also on an element that comes later', async () => {
  const addButton = (id: string) => {
    const button = document.body.appendChild(Object.assign(document.createElement('button'), { id }));
    onTestFinished(() => button.remove());
    return button;
  };
  const early = addButton('early');
  const { client, details } = startFixtureClient({
    telemetries: [
      ['interaction', { enableMutationObserver: true, interactionId: ({ type }) => `my ${type}` }],
    ],
  });
  client.registerDomEvents([
    { event: 'click', cssLocator: 'button' },
    { event: 'click', elementId: 'none' },
  ]);
  client.enable();
  early.click();
  const late = addButton('late');
  await Promise.resolve();
  late.click();
  const click = {
    version: '1.1.0',
    event: 'click',
    element: 'BUTTON',
    cssLocator: 'button',
    interactionId: 'my click',
  };
  expect(details('dom_event')).toEqual([
    { ...click, elementId: 'early' },
    { ...click, elementId: 'late' },
  ]);
});

test.each([
  ['PATH', '/plant'],
  ['HASH', '#/assets'],
  ['PATH_AND_HASH', '/plant#/assets'],
] as const)('with the format %s a change of the address is the page %s', (pageIdFormat, pageId) => {
  const { href } = location;
  const { details } = startFixtureClient({ disableAutoPageView: false, pageIdFormat });
  history.replaceState(null, '', '/plant?a=1#/assets');
  history.replaceState(null, '', href);
  const [landing, second, third] = details('page_view').map((view) => view.pageId);
  expect([second, third]).toEqual([pageId, landing]);
});

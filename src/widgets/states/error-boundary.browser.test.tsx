/*
 * Checks in a browser what `ErrorBoundary` leaves on the screen when a child throws, and what it
 * hands to `reportCrash`. `Thrower` fails while it is drawn, as the boundary catches only such
 * errors. The report is a mock whose calls are cleared after each test, so that a test can insist
 * on exactly one.
 */
import { createInstance } from 'i18next';
import type { ReactNode } from 'react';
import { I18nextProvider } from 'react-i18next';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { FixtureProgram } from '#src/context/fixture-program';
import { reportCrash } from '#src/telemetry/log/report-crash';
import { ErrorBoundary } from './error-boundary';

vi.mock('#src/telemetry/log/report-crash', () => ({ reportCrash: vi.fn() }));

// React logs the caught errors as well, which would fill the output. `void` is needed because
// Vitest calls a function returned from `beforeEach` as its cleanup, and a spy is a function.
beforeEach(() => void vi.spyOn(console, 'error').mockReturnValue());
afterEach(() => vi.clearAllMocks());

function Thrower({ thrown }: { thrown: unknown }): never {
  throw thrown;
}

test('a program that fails before it stands offers to start anew, without store, router or texts', async () => {
  // Knows no key, so `t` answers with the English default that `CrashPage` passes along.
  const noTexts = createInstance();
  await noTexts.init({ resources: {} });
  await render(
    <I18nextProvider i18n={noTexts}>
      <ErrorBoundary showErrorPage bootstrapErrorPage>
        <Thrower thrown={new TypeError('no plant')} />
      </ErrorBoundary>
    </I18nextProvider>,
  );
  await expect
    .element(page.getByRole('main').getByRole('link', { name: 'Reload page' }))
    .toHaveAttribute('href', '/');
  expect(document.documentElement).toHaveAttribute('data-brand-buttons');
  expect(reportCrash).toHaveBeenCalledExactlyOnceWith({
    errorName: 'TypeError',
    errorMessage: 'no plant',
    stackTrace: expect.stringContaining('TypeError: no plant\n'),
    componentStack: expect.stringContaining('Thrower'),
  });
});

const circular: { self?: object } = {};
// `JSON.stringify` throws on an object that holds itself, and the report falls back on `String`,
// hence `[object Object]`. A plain string gets through and keeps its JSON quotes.
circular.self = circular;

test.each([
  { thrown: 'offline', otherError: '"offline"' },
  { thrown: circular, otherError: '[object Object]' },
])('a part that throws $otherError is gone, and nothing else', async ({ thrown, otherError }) => {
  const screen = await render(
    <>
      <ErrorBoundary>
        <Thrower thrown={thrown} />
      </ErrorBoundary>
      the rest
    </>,
    { wrapper: FixtureProgram },
  );
  // Without `showErrorPage` the failed boundary draws nothing, so its neighbour's text is all
  // there is.
  expect(screen.container.textContent).toBe('the rest');
  expect(reportCrash).toHaveBeenCalledExactlyOnceWith({ otherError, componentStack: expect.any(String) });
});

test('a page that has failed gives way to the next', async () => {
  const showPage = (subject: string, content: ReactNode) => (
    <ErrorBoundary showErrorPage subject={subject}>
      {content}
    </ErrorBoundary>
  );
  const { rerender } = await render(showPage('/assets', <Thrower thrown="offline" />), {
    wrapper: FixtureProgram,
  });
  const crash = page.getByRole('link', { name: 'Reload page' });
  // The subject is the same, so the failure stays, although this content could be drawn. Only
  // `/gateways` differs from the subject in the state and clears it.
  await rerender(showPage('/assets', 'the assets'));
  await expect.element(crash).toBeVisible();
  await rerender(showPage('/gateways', 'the gateways'));
  await expect.element(page.getByText('the gateways')).toBeVisible();
});

/*
 * Tests the alert together with what surrounds it: an owner that gets its events, a funnel that
 * counts its errors, and outside scripts that register through pluginApi. Registrations and the
 * window property outlive a test, so they are cleared after each one; otherwise a later alert
 * would pick up the actions and texts of an earlier test.
 */
import { useContext } from 'react';
import { afterEach, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { FunnelContext } from '#src/kit/core/contexts/funnel';
import type { RuntimeActionConfig } from '#src/kit/core/plugins/plugin-actions-controller';
import { pluginApi } from '#src/kit/core/plugins/plugin-api';
import { Alert, type AlertProps } from './alert';

afterEach(() => {
  pluginApi.kelvrauiPluginsInternal.alert.clearRegisteredActions();
  pluginApi.kelvrauiPluginsInternal.alertContent.clearRegisteredReplacer();
  Object.assign(window, { vistrel: undefined });
});

test('an alert tells its owner that it is to close or to act, and stays', async () => {
  const onDismiss = vi.fn();
  const onButtonClick = vi.fn();
  const events = { onDismiss, onButtonClick };
  await render(
    <Alert dismissible dismissAriaLabel="Close" buttonText="Try again" {...events}>
      The sensor did not answer.
    </Alert>,
  );
  await page.getByRole('button', { name: 'Close' }).click();
  await page.getByRole('button', { name: 'Try again' }).click();
  expect(onDismiss).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ detail: null }));
  expect(onButtonClick).toHaveBeenCalledOnce();
  // Neither handler changes a prop, so the alert has to be there still: closing it is up to the
  // owner.
  await expect.element(page.getByText('did not answer')).toBeVisible();
});

/**
 * Keeps the rest of the context and replaces two fields. errorCount is one object changed in
 * place, which lets the test read it from outside. The type stands before the spread, so {} is an
 * error while { type: 'warning' } is not.
 */
function Funnel({ errorCount, alerts }: { errorCount: { current: number }; alerts: AlertProps[] }) {
  const funnel = { ...useContext(FunnelContext), errorCount, funnelInteractionId: 'f1' };
  // biome-ignore lint/suspicious/noArrayIndexKey: they keep their places.
  const shown = alerts.map((alert, index) => <Alert key={index} type="error" {...alert} />);
  return <FunnelContext value={funnel}>{shown}</FunnelContext>;
}

test('a funnel counts the errors that its alerts show', async () => {
  const vistrel = vi.fn();
  Object.assign(window, { vistrel });
  const errorCount = { current: 0 };
  const { rerender } = await render(
    <Funnel errorCount={errorCount} alerts={[{}, {}, { visible: false }, { type: 'warning' }]} />,
  );
  // Two of the four count: the hidden one and the warning do not.
  expect(errorCount.current).toBe(2);
  // Calls without a funnelEventType come out as undefined and are dropped by the filter.
  const events = vistrel.mock.calls.map(([, event]) => event.eventInteractionMetaData?.funnelEventType);
  expect(events.filter(Boolean)).toEqual(['funnelError', 'funnelError']);
  await rerender(<Funnel errorCount={errorCount} alerts={[{ visible: false }]} />);
  // The alert with key 0 stays and is hidden, the others are unmounted; either way the error has
  // to come off the count.
  expect(errorCount.current).toBe(0);
});

test('a script outside can add an action and take over the texts of one type, and of no other', async () => {
  const { alert, alertContent } = pluginApi.kelvrauiPlugins;
  // An instance with its methods on the prototype and a use of this.text: the test fails if the
  // action is copied by spreading or its method is called without its object.
  class AskAction implements RuntimeActionConfig {
    id = 'ask';
    text = 'Ask about this';
    mountContent(container: HTMLElement, { type }: { type: string }) {
      container.append(`${this.text} ${type}`);
    }
    unmountContent(container: HTMLElement) {
      container.replaceChildren();
    }
  }
  alert.registerAction(new AskAction());
  alertContent.registerContentReplacer({
    id: 'explain',
    // Other types return the same handle without replacing anything, which is what leaves their
    // texts alone.
    runReplacer({ type }, replacement) {
      if (type === 'error') {
        replacement.hideHeader();
        replacement.replaceContent((container) => container.append('Explained'));
      }
      return {
        // What it returns is no clean-up.
        async update() {},
        unmount: ({ replacementContentContainer }) => replacementContentContainer?.replaceChildren(),
      };
    },
  });
  const { rerender } = await render(
    <Alert type="error" header="E 17">
      Fault 17
    </Alert>,
  );
  await expect.element(page.getByText('Explained')).toBeVisible();
  await expect.element(page.getByText('Ask about this error')).toBeVisible();
  await expect.element(page.getByText('E 17')).not.toBeVisible();
  await expect.element(page.getByText('Fault 17')).not.toBeVisible();

  // A frame that loads another page is to leave nothing with the scripts around it.
  window.dispatchEvent(new PageTransitionEvent('pagehide', { persisted: true }));
  await expect.element(page.getByText('Explained')).not.toBeInTheDocument();
  // The registration outlasts the hiding of the page, so the replaced text has to return without a
  // new render.
  window.dispatchEvent(new PageTransitionEvent('pageshow', { persisted: true }));
  await expect.element(page.getByText('Explained')).toBeVisible();

  // The same alert changes its type. The hidden header and text have to come back, and the action
  // has to be mounted anew, as its text names the type it was given.
  await rerender(
    <Alert type="info" header="E 17">
      Fault 17
    </Alert>,
  );
  await expect.element(page.getByText('E 17')).toBeVisible();
  await expect.element(page.getByText('Fault 17')).toBeVisible();
  await expect.element(page.getByText('Ask about this info')).toBeVisible();
  await expect.element(page.getByText('Explained')).not.toBeInTheDocument();

  // React has to be able to change the text after a replacer has stood in for it.
  await rerender(<Alert type="info">Fault 18</Alert>);
  await expect.element(page.getByText('Fault 18')).toBeVisible();
});

test('a faulty script outside costs neither the alert nor the page', async () => {
  // Silences the console and counts the complaints at the same time.
  const complain = vi.spyOn(console, 'error').mockImplementation(() => {});
  const fail = () => {
    throw new Error('Faulty');
  };
  const { alert, alertContent } = pluginApi.kelvrauiPlugins;
  alert.registerAction({ id: 'faulty', mountContent: fail, unmountContent: fail });
  alertContent.registerContentReplacer({
    id: 'faulty',
    // hideContent is taken out of its object, so it has to work without one.
    runReplacer({ type }, { hideContent }) {
      if (type === 'info') return { update: fail, unmount: fail };
      // Hides the text before failing, so a visible "Fault 17" shows that the hiding does not
      // last.
      hideContent();
      return fail();
    },
  });
  const { rerender } = await render(<Alert type="error">Fault 17</Alert>);
  // One complaint for the action's mountContent and one for the replacer.
  await vi.waitFor(() => expect(complain).toHaveBeenCalledTimes(2));
  await expect.element(page.getByText('Fault 17')).toBeVisible();
  // Entering "info", staying in it and leaving it gives the failing update and unmount their
  // chance to run. The last text has to show all the same.
  await rerender(<Alert type="info">Fault 18</Alert>);
  await rerender(<Alert type="info">Fault 19</Alert>);
  await rerender(<Alert type="error">Fault 20</Alert>);
  await expect.element(page.getByText('Fault 20')).toBeVisible();
  complain.mockRestore();
});

/*
 * Checks the dialog hook in a browser, once led by the address and once with `overrideShow`. A
 * small dialog is offered for `editGateway` and prints its props, so that a test can read what
 * reached it. The tests share one history, and each starts from a freshly pushed address without a
 * fragment.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { render, renderHook } from 'vitest-browser-react';
import { FixtureProgram } from '#src/context/fixture-program';
import { getHistory } from '#src/routing/hash-history';
import type { ModalDefinition } from '#src/routing/modal-definitions';
import { offerDialog } from './dialog-offers';
import { ModalButton } from './modal-button';
import { useHashModal } from './use-hash-modal';

const history = getHistory();
const editGateway: ModalDefinition<{ site: string }> = {
  id: 'editGateway',
  text: 'common.edit',
};
offerDialog(editGateway, async () => ({ site, params, onDismiss }) => (
  <dialog open>
    {site} {params}
    <button type="button" onClick={onDismiss}>
      Close
    </button>
  </dialog>
));
const dialog = () => page.getByRole('dialog');

beforeEach(() => history.push('/gateways?location-id=%2Fmill'));

test('the address opens a dialog and tells it all behind the first comma', async () => {
  // Only the first comma separates: `editGateway` is the id, and `QG-1,hall,north` reaches the
  // dialog whole as `params`.
  history.push('/gateways?location-id=%2Fmill#editGateway,QG-1,hall,north');
  await render(<ModalButton modalDefinition={editGateway} modalProps={{ site: 'Mill' }} />, {
    wrapper: FixtureProgram,
  });
  await expect.element(dialog()).toHaveTextContent('Mill QG-1,hall,north');
  await page.getByRole('button', { name: 'Close' }).click();
  await expect.element(dialog()).not.toBeInTheDocument();
  // Closing drops the fragment alone; the query has to survive with its `%2F` still encoded.
  expect(history.location).toEqual({ pathname: '/gateways', search: '?location-id=%2Fmill', hash: '' });

  await page.getByRole('button', { name: 'Edit' }).click();
  await expect.element(dialog()).toBeVisible();
  // The Edit button pushed an entry of its own, so one step back is enough to close the dialog.
  window.history.back();
  await expect.element(dialog()).not.toBeInTheDocument();
});

test('a dialog that opens by itself stays closed once it was closed', async () => {
  const onVisibilityChange = vi.fn();
  const { result, act } = await renderHook(() =>
    useHashModal({
      modalDefinition: editGateway,
      props: { site: 'Mill' },
      overrideShow: true,
      onVisibilityChange,
    }),
  );
  expect(result.current.modal).toBeTruthy();
  expect(onVisibilityChange).not.toHaveBeenCalled();
  // `overrideShow` stays true, so only the hook's memory of having been hidden keeps the dialog
  // shut.
  await act(() => result.current.hideModal());
  expect(result.current.modal).toBe(false);
  // The open state of the first render is no change and goes unreported.
  expect(onVisibilityChange.mock.calls).toEqual([[false]]);
});

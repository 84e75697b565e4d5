/*
 * Mounts two menus on one page and follows a choice from the button, through the address, to the
 * dialog. The store's viewport picks between sheet and buttons, and the shared history tells which
 * dialog is open, so both are set before a test looks at the page.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { FixtureProgram } from '#src/context/fixture-program';
import { getHistory } from '#src/routing/hash-history';
import { setViewport } from '#src/store/slices/view';
import { getStore } from '#src/store/store';
import { FullScreenModal } from '../dialogs/full-screen-modal';
import { ActionsMenu, actionModalDefinition } from './actions-menu';

const store = await getStore();
const history = getHistory();
const mute = vi.fn();

function Rename({ name, onDismiss }: { name: string; onDismiss: () => void }) {
  return <FullScreenModal header={`Rename ${name}`} cancelText="Cancel" onDismiss={onDismiss} />;
}

/**
 * The Cyrillic letter in the first id lies outside Latin-1, so it can reach Base64 only by way of
 * bytes.
 */
const pumps = ['/plant/@asset/püмp', '/plant/@asset/fan'];
const options = [
  { value: 'rename', label: 'Rename' },
  { value: 'mute', label: 'Mute' },
  { value: 'move', label: 'Move', visible: false },
];

beforeEach(async () => {
  mute.mockClear();
  // Opening a dialog pushes just the path and the hash, so this search is gone once the dialog has
  // closed.
  history.push('/assets?location-id=%2Fmill');
});

async function renderMenus(width: number) {
  store.dispatch(setViewport({ width, height: 740 }));
  await render(
    pumps.map((id) => (
      <ActionsMenu
        key={id}
        id={id}
        ariaLabel={`Actions of ${id}`}
        options={options}
        actionModals={{ rename: actionModalDefinition({ ActionModal: Rename, props: { name: id } }) }}
        onClickActions={{ rename: mute, mute }}
      />
    )),
    { wrapper: FixtureProgram },
  );
}

test('on a phone an action is chosen from a sheet, and its dialog is for that item alone', async () => {
  await renderMenus(360);
  const trigger = page.getByRole('button', { name: 'püмp' });
  await trigger.click();
  await expect.element(page.getByRole('button', { name: 'Rename' })).toHaveFocus();
  await expect.element(page.getByRole('button', { name: 'Move' })).not.toBeInTheDocument();
  await page.getByRole('button', { name: 'Rename' }).click();

  await expect.element(page.getByRole('dialog')).toHaveTextContent('Rename /plant/@asset/püмp');
  // An option with both a dialog and a callback gets both: the address is pushed, then the
  // callback runs.
  expect(mute).toHaveBeenCalledOnce();
  // The characters +, / and = of Base64 are escaped, = as %3D for example, which leaves word
  // characters and % after the @.
  expect(history.location.hash).toMatch(/^#rename@[\w%]+$/);
  await page.getByRole('button', { name: 'Cancel' }).click();
  await expect.element(page.getByRole('dialog')).not.toBeInTheDocument();
  expect(history.location).toEqual({ pathname: '/assets', search: '', hash: '' });
  await expect.element(trigger).toHaveFocus();
});

test('elsewhere every action has a button', async () => {
  await renderMenus(1280);
  await page.getByRole('button', { name: 'Mute' }).first().click();
  expect(mute).toHaveBeenCalledOnce();
  // There is no dialog for this option, so choosing it leaves the address alone.
  expect(history.location.hash).toBe('');
  // Both menus have this button; the second one's id in the hash keeps the first one's dialog
  // shut.
  await page.getByRole('button', { name: 'Rename' }).nth(1).click();
  await expect.element(page.getByRole('dialog')).toHaveTextContent('Rename /plant/@asset/fan');
});

import type { ComponentType } from 'react';
import { expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { FixtureProgram, signInToFixture } from '#src/context/fixture-program';
import { mainLayoutElementId } from '#src/model/app-config';
import { getHistory } from '#src/routing/hash-history';
import type { ModalDefinition } from '#src/routing/modal-definitions';
import { useLocation } from '#src/routing/use-location';
import { onDemand } from '#src/shared/on-demand';
import { setPageViewRecorder } from '#src/telemetry/use-page-view';
import { offerDialog } from '#src/widgets/dialogs/dialog-offers';
import { useHashModal } from '#src/widgets/dialogs/use-hash-modal';
import { MainRoutes } from './main-routes';
import { pages } from './pages';
import { openMenuDialog } from './shell-dialogs';

/**
 * The id is also the hash that opens the dialog: the last test goes to /legal#lost.
 */
const modalDefinition: ModalDefinition = { id: 'lost', text: 'common.start' };

/**
 * Prints the address that it reads itself. Were it to see the new one while it waits to be
 * replaced, its text would turn into "First page at /settings" and the locator below would no
 * longer match.
 */
function FirstPage() {
  const { modal } = useHashModal({ modalDefinition, props: {} });
  return (
    <>
      <p>First page at {useLocation().pathname}</p>
      <a href="#/settings">Next</a>
      {modal}
    </>
  );
}
const firstPage = page.getByText('First page at /legal');

/** Stands beside the pages, as that of an asset does. */
function HeaderOfFirstPage() {
  // Outside the routes it reads the real address, so this link vanishes as soon as the address
  // changes, and takes the focus along before the next page is there.
  return useLocation().pathname === '/legal' && <a href="#/settings">Next to the header</a>;
}

async function start() {
  signInToFixture();
  pages.legal = onDemand(async () => FirstPage);
  getHistory().replace('/legal');
  await render(
    <>
      <HeaderOfFirstPage />
      <main id={mainLayoutElementId}>
        <MainRoutes />
      </main>
    </>,
    { wrapper: FixtureProgram },
  );
  // Later steps rely on a page that is already drawn, not on one still loading.
  await expect.element(firstPage).toBeVisible();
}

test('a page stays, with its own address, until the next one has arrived', async () => {
  // Does nothing until the loader runs; then it becomes the resolver, and the test decides when
  // the page's code arrives.
  let arrive: (Page: ComponentType) => void = () => {};
  pages.settings = onDemand(() => new Promise<ComponentType>((resolve) => (arrive = resolve)));
  const recorded: string[] = [];
  setPageViewRecorder({ recordPageView: (name) => recorded.push(name) });
  await start();
  const shown = firstPage.element();
  getHistory().push('/settings');
  await expect.element(page.getByRole('status'), { timeout: 5000 }).toHaveTextContent('Loading');
  // The very same DOM element, so the page was kept and not mounted a second time.
  expect(firstPage.element()).toBe(shown);
  // The view of the settings counts from the change of address, while their code is still on its
  // way.
  expect(recorded).toEqual(['legal', 'settings']);

  arrive(() => 'Second page');
  await expect.element(page.getByText('Second page')).toBeVisible();
  expect(page.getByText(/First page|Loading/).elements()).toEqual([]);
});

test.each(['Next', 'Next to the header'])(
  'the keyboard goes on in the page that it has opened by "%s" of the one before',
  async (name) => {
    pages.settings = onDemand(async () => () => 'Second page');
    await start();
    const main = page.getByRole('main');
    // Drawing the first page must not by itself move the focus.
    await expect.element(main).not.toHaveFocus();
    (page.getByRole('link', { name, exact: true }).element() as HTMLElement).focus();
    await userEvent.keyboard('{Enter}');
    await expect.element(page.getByText('Second page')).toBeVisible();
    await expect.element(main).toHaveFocus();
  },
);

test('a page is recorded again when what the menu has opened above it closes', async () => {
  const recorded: string[] = [];
  await start();
  // Set only once the page is shown, yet the list expected below begins with that page's view.
  setPageViewRecorder({ recordPageView: (name) => recorded.push(name) });
  // The first round opens the support dialog, the second closes it with undefined, after which the
  // name of the page beneath is awaited.
  for (const name of ['support', undefined] as const) {
    openMenuDialog(name);
    await vi.waitFor(() => expect(recorded.at(-1)).toBe(name ?? 'legal'));
  }
  expect(recorded).toEqual(['legal', 'support', 'legal']);
});

test('a page or a dialog that does not arrive costs only itself', async () => {
  vi.spyOn(console, 'error').mockReturnValue();
  // Rejects anew on each call. A promise rejected beforehand could be reported as unhandled before
  // anyone waits for it.
  const fail = () => Promise.reject(new TypeError('Failed to fetch'));
  pages.settings = onDemand<ComponentType>(fail);
  offerDialog(modalDefinition, fail);
  await start();

  getHistory().push('/legal#lost');
  await expect.element(page.getByRole('dialog').getByRole('button', { name: 'Try again' })).toBeVisible();
  await expect.element(firstPage).toBeInTheDocument();

  getHistory().push('/settings');
  // A failed dialog leaves the page beneath in place, but a failed page takes the place of the one
  // before. Going back must then bring the first page up again.
  await expect.element(firstPage).not.toBeInTheDocument();
  await expect.element(page.getByRole('button', { name: 'Try again' })).toBeVisible();
  getHistory().push('/legal');
  await expect.element(firstPage).toBeVisible();
});

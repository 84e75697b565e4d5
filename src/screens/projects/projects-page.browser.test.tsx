/*
 * Drives the project list in a browser against a store filled by hand. Every test calls start,
 * which signs in, sets the width that decides between table and phone list, and swaps the
 * fixture's projects for two nameless ones. The function it returns reads the saved names from the
 * store at the moment it is called, so a test can act on the screen and then check what was kept.
 */
import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { FixtureProviders, fixtureProject, signInToFixture } from '#src/context/fixture-program';
import { buildProjectLink } from '#src/model/project-identity';
import { getHistory } from '#src/routing/hash-history';
import { addProject, removeProject } from '#src/store/slices/projects';
import { setViewport } from '#src/store/slices/view';
import { ProjectsPage } from './projects-page';

const button = (name: string) => page.getByRole('button', { name, exact: true });
const projectNamed = (projectName: string) => ({ ...fixtureProject, projectName });

/** With two projects that were added by their links, and so have no names. */
async function start(width: number) {
  const store = signInToFixture();
  store.dispatch(setViewport({ width, height: 800 }));
  // The array is read once, before the first removal, so the loop walks the old list while the
  // store shrinks.
  for (const project of store.getState().projects) store.dispatch(removeProject(project));
  for (const name of ['forge', 'quarry'])
    store.dispatch(addProject({ Name: '', UserConfig: projectNamed(name) }));
  getHistory().push('/projects');
  await render(<ProjectsPage switchProject={async () => {}} />, { wrapper: FixtureProviders });
  return () => store.getState().projects.map(({ UserConfig }) => UserConfig.projectName);
}

test('a link is added once, and only if it names a project', async () => {
  const saved = await start(1280);
  await button('Add project').click();
  const field = page.getByRole('textbox', { name: 'Project URL' });
  // Both links must be refused for their own reason. The first has the wrong base; the second is
  // well formed but names forge, which start has already added.
  for (const [link, complaint] of [
    ['https://elsewhere.example/', 'Project URL is invalid'],
    [buildProjectLink(projectNamed('forge')), 'Project URL already exists'],
  ] as const) {
    await field.fill(link);
    await expect.element(field).toHaveAccessibleDescription(new RegExp(complaint));
    await expect.element(button('Save')).toBeDisabled();
  }
  await field.fill(buildProjectLink(projectNamed('dock')));
  await button('Save').click();
  // A new project goes to the front: forge, then quarry, then dock were added, so dock is read
  // first.
  expect(saved()).toEqual(['dock', 'quarry', 'forge']);
});

test('the keyboard goes on from the start of the list', async () => {
  await start(1280);
  await expect.element(page.getByRole('main')).toHaveFocus();
});

test('a removal that is left in the address does not spring open for the next selection', async () => {
  await start(1280);
  // Nothing is selected yet, so the page has to drop the hash by itself.
  getHistory().push('/projects#removeProject');
  await expect.poll(() => getHistory().location.hash).toBe('');
});

test('of two projects without a name, a phone removes the one that was chosen, and Back leaves the list', async () => {
  // This puts a known entry beneath the list. If the dialog left an entry of its own behind, a
  // single Back would not reach it.
  getHistory().push('/legal');
  const saved = await start(360);
  await button('Options').last().click();
  await page.getByText('Remove project').click();
  const field = page.getByRole('dialog').getByRole('textbox');
  await field.fill('Remove');
  // The word is compared with its capitals, so "Remove" does not pass for "remove".
  await expect.element(button('Remove')).toBeDisabled();
  await field.fill('remove');
  await button('Remove').click();
  expect(saved()).toEqual(['quarry']);
  window.history.back();
  await expect.poll(() => getHistory().location.pathname).toBe('/legal');
});

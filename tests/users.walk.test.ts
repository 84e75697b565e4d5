/*
 * Gives a user a role at a desk and removes it on a phone, against one sample project. `openUsers`
 * opens a new page in either form and leads it to the list of users. The phone half relies on what
 * the desk half saved, so the order matters.
 */
import type { Page } from 'playwright';
import { expect, inject, test } from 'vitest';
import { sampleProjects } from '../simulators/common/sample-projects';
import { openPage } from './open-page';

const program = inject('programAddress');
const project = sampleProjects.find(({ userConfig }) => userConfig.projectId === 'norholm-works');
const query = `?${new URLSearchParams({ ...project?.userConfig })}`;

let page: Page;
/**
 * Reads `page` when called, so it follows each new page that `openUsers` puts there.
 */
const button = (name: string) => page.getByRole('button', { name, exact: true });

async function openUsers(form: 'phone' | 'desk') {
  const isPhone = form === 'phone';
  page = await openPage(isPhone ? { viewport: { width: 360, height: 740 } } : {});
  await page.goto(`${isPhone ? program.replace('localhost', 'phone.localhost') : program}/${query}`);
  // The phone form shows the program in an iframe at first, so the button is sought there.
  await (isPhone ? page.frameLocator('iframe') : page).locator('button[value=manager]').click();
  if (isPhone) await page.getByTestId('toggle-menu').click();
  await page.getByText('Users', { exact: true }).first().click();
  // A heading of `Users` alone doesn't match; the digit makes this wait for the number.
  await page.getByRole('heading', { name: /^Users.*\d/ }).waitFor();
}

test('a role that is given at a desk holds below its site, and is taken away on a phone', async () => {
  await openUsers('desk');
  await button('Add user').click();
  await page.getByRole('combobox').fill('tra');
  await page.getByRole('option', { name: 'Trainee' }).click();
  await button('Change the permission at Water supply').click();
  await page.getByText('Choose a role').click();
  await page.getByRole('option', { name: 'Technician' }).click();
  await button('Save').click();
  // The role was set at Water supply, so its inherited mark at Intake shows that it reaches the
  // sites below.
  await page.getByRole('row', { name: /Intake.*Technician - inherited/ }).waitFor();
  await button('Email instructions').waitFor();
  await page.getByTestId('done').click();
  expect(await page.getByTestId('role-trainee').textContent()).toBe('Technician');

  await openUsers('phone');
  await page.getByTestId('select-site').click();
  await page.getByTestId('select-site-/plant//water-supply').click();
  // A locator is looked up anew at each use, so the last line can wait until no such row is left.
  const row = page.locator('[data-cy^=policy-item-]', { hasText: 'Trainee' });
  await row.getByRole('button', { name: 'Options' }).click();
  await button('Remove user').click();
  await page.getByTestId('modal-confirm').click();
  await page.getByText('User "Trainee" removed successfully.').first().waitFor();
  await row.waitFor({ state: 'detached' });
});

/*
 * Renders two header menus side by side in a browser and checks what closes an open one and where
 * the focus goes then. The tests can share the locators because these look their element up at
 * each use.
 */
import { expect, test } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { FixtureProgram } from '#src/context/fixture-program';
import { DropdownMenuAction, DropdownMenuButton } from './header-dropdown';

const action = page.getByRole('button', { name: 'Sign out' });
const button = page.getByRole('button', { name: 'Jane' });
const renderMenus = () =>
  render(
    <>
      <DropdownMenuButton text="Support" iconName="contact" relativeTo="button">
        Documentation
      </DropdownMenuButton>
      <DropdownMenuButton text="Jane" iconName="user-profile" relativeTo="screen">
        <DropdownMenuAction>Sign out</DropdownMenuAction>
      </DropdownMenuButton>
    </>,
    { wrapper: FixtureProgram },
  );

test.each([
  { way: 'the escape key', close: () => userEvent.keyboard('{Escape}'), focused: button },
  {
    way: 'a press on the next menu',
    close: () => page.getByRole('button', { name: 'Support' }).click(),
    focused: page.getByRole('button', { name: 'Support' }),
  },
  {
    way: 'the keyboard, which moves on',
    // The first step back goes from "Sign out" to Jane's own button, still within the frame; the
    // second reaches Support, and that closes the menu.
    close: () => userEvent.keyboard('{Shift>}{Tab}{Tab}{/Shift}'),
    focused: page.getByRole('button', { name: 'Support' }),
  },
])('a menu of the header closes by $way', async ({ close, focused }) => {
  await renderMenus();
  await button.click();
  await userEvent.keyboard('{Tab}');
  await expect.element(action).toHaveFocus();
  await close();
  await expect.element(action).not.toBeInTheDocument();
  await expect.element(focused).toHaveFocus();
});

test('a tap on the next menu opens it on an iPad, where it focuses nothing and all its events come at once', async () => {
  await renderMenus();
  // Dispatched events move no focus, unlike a real press, and the click follows with no pause.
  const tap = (name: string) => {
    const target = page.getByRole('button', { name }).element() as HTMLElement;
    target.dispatchEvent(new MouseEvent('mousedown', { bubbles: true }));
    target.click();
  };
  tap('Jane');
  await expect.element(action).toBeVisible();
  tap('Support');
  // Jane's button gets the focus from nowhere, without a `relatedTarget`, so Support's menu
  // doesn't take it for the keyboard moving on.
  await expect.element(button).toHaveFocus();
  await expect.element(action).not.toBeInTheDocument();
  await expect.element(page.getByText('Documentation')).toBeVisible();
});

import { expect, test } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { FixtureProgram } from '#src/context/fixture-program';
import { DropdownMenuAction, DropdownMenuButton } from './header-dropdown';

const action = page.getByRole('button', { name: 'Sign out' });
const button = page.getByRole('button', { name: 'Jane' });

test.each([
  { way: 'the escape key', close: () => userEvent.keyboard('{Escape}'), focused: button },
  {
    way: 'a press on the next menu',
    close: () => page.getByRole('button', { name: 'Support' }).click(),
    focused: page.getByRole('button', { name: 'Support' }),
  },
  {
    way: 'the keyboard, which moves on',
    close: () => userEvent.keyboard('{Shift>}{Tab}{Tab}{/Shift}'),
    focused: page.getByRole('button', { name: 'Support' }),
  },
])('a menu of the header closes by $way', async ({ close, focused }) => {
  await render(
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
  await button.click();
  await userEvent.keyboard('{Tab}');
  await expect.element(action).toHaveFocus();
  await close();
  await expect.element(action).not.toBeInTheDocument();
  await expect.element(focused).toHaveFocus();
});

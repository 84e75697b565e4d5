/*
 * Checks dropdowns and option lists in a real browser, since the results depend on layout, focus
 * and scrolling. Many of the tests share one fixture, open by default, and find its buttons by
 * their names. Places are checked by comparing bounding rectangles, with polling where the panel
 * follows its trigger only on a later animation frame.
 */
import type { FormEvent, ReactNode } from 'react';
import { afterEach, describe, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { Dropdown, type DropdownProps } from './dropdown';
import { OptionsList } from './options-list';

function Plain({ name }: { name: string }) {
  return (
    <button type="button" style={{ display: 'block' }}>
      {name}
    </button>
  );
}

/** A dropdown after another button, with a panel of two buttons, 100 by 50 px. */
function Fixture({ children, ...props }: Partial<DropdownProps>) {
  // The given props come after the defaults, so a test can override them, for instance to start
  // closed. Extra children land in the panel below its two buttons.
  return (
    <>
      <Plain name="Elsewhere" />
      <div style={{ inlineSize: 100 }}>
        <Dropdown open trigger={<Plain name="Trigger" />} stretchWidth={false} {...props}>
          <div style={{ inlineSize: 100, blockSize: 50 }}>
            <Plain name="First" />
            <Plain name="Last" />
          </div>
          {children}
        </Dropdown>
      </div>
    </>
  );
}

const button = (name: string) => page.getByRole('button', { name });
const rectOf = (name: string) => button(name).element().getBoundingClientRect();

// The direction is set on the root element, which outlives the rendered components, so it has to
// be reset or later tests would run mirrored.
afterEach(() => {
  document.documentElement.dir = 'ltr';
});

describe.each([
  ['in place', false],
  ['in a portal', true],
])('a panel %s', (_, expandToViewport) => {
  test('asks to be closed by a click outside it and its trigger', async () => {
    const onDropdownClose = vi.fn();
    await render(<Fixture expandToViewport={expandToViewport} onDropdownClose={onDropdownClose} />);
    // Both clicks count as inside, because the dropdown gives its outside-click hook the panel as
    // well as the trigger. That matters in a portal, where the panel is not a DOM descendant of
    // the dropdown.
    await button('First').click();
    await button('Trigger').click();
    expect(onDropdownClose).not.toHaveBeenCalled();
    await button('Elsewhere').click();
    expect(onDropdownClose).toHaveBeenCalledOnce();
  });

  test('and its trigger report the focus as one', async () => {
    const [onFocus, onBlur] = [vi.fn(), vi.fn()];
    await render(<Fixture expandToViewport={expandToViewport} onFocus={onFocus} onBlur={onBlur} />);
    await button('Trigger').click();
    await button('First').click();
    // Moving from the trigger to the panel fires a native blur and focus, but each has a related
    // target within the dropdown, so neither is passed on.
    expect([onFocus.mock.calls.length, onBlur.mock.calls.length]).toEqual([1, 0]);
    await button('Elsewhere').click();
    expect([onFocus.mock.calls.length, onBlur.mock.calls.length]).toEqual([1, 1]);
  });
});

test('the tab key goes round between a trigger and its panel elsewhere on the page', async () => {
  await render(<Fixture expandToViewport />);
  await button('Trigger').click();
  const visited: unknown[] = [];
  // The first two tabs pass through the panel, the third leaves its end for the trigger and the
  // fourth enters it again. Going back from the first button then leads to the trigger, not to
  // whatever precedes the panel in the page.
  for (const keys of ['{Tab}', '{Tab}', '{Tab}', '{Tab}', '{Shift>}{Tab}{/Shift}']) {
    await userEvent.keyboard(keys);
    visited.push(document.activeElement?.textContent);
  }
  expect(visited).toEqual(['First', 'Last', 'Trigger', 'First', 'Trigger']);
});

test('Enter in a field of the panel doesn’t submit the form around it', async () => {
  // Preventing the default keeps a submit from navigating away from the test page. The form has a
  // single text field and no submit button, which browsers do submit on Enter.
  const onSubmit = vi.fn((event: FormEvent) => event.preventDefault());
  await render(
    <form onSubmit={onSubmit}>
      <Fixture>
        <input aria-label="Days" />
      </Fixture>
    </form>,
  );
  await page.getByRole('textbox').click();
  await userEvent.keyboard('{Enter}');
  expect(onSubmit).not.toHaveBeenCalled();
});

test('a portalled panel exists only while it is open', async () => {
  const screen = await render(<Fixture expandToViewport open={false} />);
  await expect.element(button('First')).not.toBeInTheDocument();
  // Without the prop, the fixture's default opens the panel.
  await screen.rerender(<Fixture expandToViewport />);
  await expect.element(button('First')).toBeVisible();
  expect(screen.container.contains(button('First').element())).toBe(false);
});

test.each(['ltr', 'rtl'])('a portalled panel stays at its trigger (%s)', async (direction) => {
  document.documentElement.dir = direction;
  // The pane is 100 px high with over 1000 px of content, so it can scroll and would clip a panel
  // that wasn't in a portal.
  const scrolled = (props: Partial<DropdownProps>) => (
    <div data-testid="pane" style={{ blockSize: 100, overflow: 'auto' }}>
      <Fixture expandToViewport {...props} />
      <div style={{ blockSize: 1000 }} />
    </div>
  );
  // The gap below the trigger, then the offset between the edges where a line starts: left in ltr,
  // right in rtl. Two zeros mean that the panel touches the trigger and is flush with it.
  const distance = () => [
    rectOf('First').top - rectOf('Trigger').bottom,
    direction === 'ltr'
      ? rectOf('First').left - rectOf('Trigger').left
      : rectOf('First').right - rectOf('Trigger').right,
  ];
  const screen = await render(scrolled({}));
  expect(distance()).toEqual([0, 0]);
  await screen.rerender(scrolled({ contentKey: 'other options' }));
  expect(distance()).toEqual([0, 0]);
  screen.getByTestId('pane').element().scrollTo(0, 15);
  // The panel catches up in an animation frame, so the distance may be off right after the scroll.
  await expect.poll(distance).toEqual([0, 0]);
  // Proves that the trigger did move, as an unmoved one would pass the check above too.
  expect(rectOf('Trigger').top).toBeLessThan(20);

  // Pushes the trigger down by layout alone, which the panel notices only by looking at its
  // trigger in every frame.
  button('Elsewhere').element().style.marginBlockEnd = '30px';
  await expect.poll(distance).toEqual([0, 0]);
  expect(rectOf('Trigger').top).toBeGreaterThan(30);
});

test('a list stays scrolled when the page scrolls on opening, and when more options come', async () => {
  const listOf = (blockSize: number) => (
    <Dropdown open trigger={<Plain name="Trigger" />} contentKey={blockSize}>
      <OptionsList open>
        <li style={{ blockSize }}>Options</li>
      </OptionsList>
    </Dropdown>
  );
  const screen = await render(listOf(2000));
  const list = page.getByRole('listbox').element();
  list.scrollTo(0, 300);
  // Shortly after opening, a scroll of the window places the panel again, which must not reset the
  // list. The larger content key below has the same effect.
  window.dispatchEvent(new Event('scroll'));
  expect(list.scrollTop).toBe(300);
  await screen.rerender(listOf(4000));
  expect(list.scrollTop).toBe(300);
});

test('a sub-menu opens level with its trigger, also below a header', async () => {
  const subMenu = (
    <Dropdown open interior stretchWidth={false} trigger={<Plain name="More" />}>
      <Plain name="Inner" />
    </Dropdown>
  );
  await render(
    <Fixture header={<div style={{ blockSize: 40 }}>Machines</div>}>
      <OptionsList open position="static">
        <li>{subMenu}</li>
      </OptionsList>
    </Fixture>,
  );
  const list = page.getByRole('listbox').element().getBoundingClientRect();
  // The sub-menu starts where the whole list ends, not where its trigger does. The 40 px header
  // would show up in the next check if the vertical offset left it out.
  expect(rectOf('Inner').left).toBe(list.right);
  expect(Math.abs(rectOf('Inner').top - rectOf('More').top)).toBeLessThanOrEqual(1);
});

describe('a list of options', () => {
  const option = (index: number, children?: ReactNode) => (
    <li key={index} data-mouse-target={index} style={{ blockSize: 100 }}>
      {children ?? `Option ${index}`}
    </li>
  );

  test('asks for more when less than 80 px are left below', async () => {
    const onLoadMore = vi.fn();
    await render(
      <div style={{ display: 'flex', flexDirection: 'column', blockSize: 200 }}>
        <OptionsList open statusType="pending" onLoadMore={onLoadMore}>
          {[0, 1, 2, 3, 4].map((index) => option(index))}
        </OptionsList>
      </div>,
    );
    const list = page.getByRole('listbox').element();
    const scrollTo = async (top: number) => {
      // The listener is added before scrolling, and the event comes only after scrollTo has
      // returned, so the checks have to wait for it.
      const scrolled = new Promise((resolve) => list.addEventListener('scroll', resolve, { once: true }));
      list.scrollTo(0, top);
      await scrolled;
    };
    // Five options make 500 px, of which 200 are visible. At 220 exactly 80 px are left, which is
    // not yet less than 80; at 221 it is 79.
    await scrollTo(220);
    expect(onLoadMore).not.toHaveBeenCalled();
    await scrollTo(221);
    expect(onLoadMore).toHaveBeenCalledOnce();
  });

  test('asks for more at once when the first ones leave room', async () => {
    const onLoadMore = vi.fn();
    await render(
      <OptionsList open statusType="pending" onLoadMore={onLoadMore}>
        {option(0)}
      </OptionsList>,
    );
    // A list that fits without scrolling never fires a scroll event, so the request has to come
    // from the effect that runs on opening.
    expect(onLoadMore).toHaveBeenCalledOnce();
  });

  test('tells which option the mouse is on', async () => {
    const onMouseMove = vi.fn();
    await render(
      <OptionsList open onMouseMove={onMouseMove}>
        {option(0)}
        {option(1, <svg data-testid="icon" width="20" height="20" />)}
        <li>A heading</li>
      </OptionsList>,
    );
    // The mouse is on the icon, so the index is found by walking up to the option around it.
    await page.getByTestId('icon').hover();
    expect(onMouseMove).toHaveBeenLastCalledWith(1);
    // The heading has no index, so the search ends at the list itself and gives -1.
    await page.getByText('A heading').hover();
    expect(onMouseMove).toHaveBeenLastCalledWith(-1);
  });
});

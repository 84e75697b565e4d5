/*
 * Checks the section in a real browser: keyboard use, the controlled mode, which header parts each
 * variant shows, and how a long heading wraps. Elements are mostly found by role and accessible
 * name, so the labelling between trigger and content is tested along the way.
 */
import { expect, test, vi } from 'vitest';
import { userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { getRenderedText } from '#src/kit/core/dom/page-text';
import { ExpandableSection, type ExpandableSectionProps } from './expandable-section';

// The cases cover each of the header's three forms, and a headerAriaLabel that replaces the
// visible text as the name.
test.each<ExpandableSectionProps>([
  { headerText: 'Positions' },
  { variant: 'container', header: 'Positions' },
  { variant: 'stacked', headerText: 'Positions', headerDescription: 'All three' },
  { variant: 'navigation', header: 'Positions' },
  { variant: 'footer', headerText: 'Other', headerAriaLabel: 'Positions' },
])('the keyboard opens and closes %o, and what was typed inside stays', async (props) => {
  const screen = await render(
    <ExpandableSection {...props}>
      <input />
    </ExpandableSection>,
  );
  const trigger = screen.getByRole('button', { name: 'Positions', exact: true });
  const content = screen.getByRole('group', { name: 'Positions' });
  // Collapsed content is mounted but hidden, and a query by role passes over hidden elements.
  await expect.element(content).not.toBeInTheDocument();
  // Tab reaches the trigger, Enter opens, Tab enters the field and "pump" is typed. Shift and Tab
  // lead back to the trigger, where the space closes the section.
  await userEvent.keyboard('{Tab}{Enter}{Tab}pump{Shift>}{Tab}{/Shift} ');
  await expect.element(trigger).toHaveAttribute('aria-expanded', 'false');
  await trigger.click();
  await expect.element(content.getByRole('textbox')).toHaveValue('pump');
});

test('a controlled section only asks, and its actions never toggle it', async () => {
  const onChange = vi.fn();
  const screen = await render(
    <ExpandableSection
      headerText="Positions"
      headerActions={<button type="button">Add</button>}
      expanded={false}
      onChange={({ detail }) => onChange(detail)}
    />,
  );
  // The click also focuses the button, so the Enter that follows is pressed on the action and not
  // on the trigger.
  await screen.getByText('Add').click();
  await userEvent.keyboard('{Enter}');
  await screen.getByText('Positions').click();
  // Of the three interactions only the last may ask for a change.
  expect(onChange.mock.calls).toEqual([[{ expanded: true }]]);
  await expect
    .element(screen.getByRole('button', { name: 'Positions' }))
    .toHaveAttribute('aria-expanded', 'false');
});

// Each case receives every part. The expected words also fix their order, with the description
// last.
test.each([
  ['default', 'Title Action About'],
  ['footer', 'Title About'],
  ['compact', 'Title Action'],
  ['navigation', 'Title'],
  ['container', 'Title (3) Info Action About'],
] as const)('the header of "%s" shows only what it offers', async (variant, words) => {
  const { container } = await render(
    <ExpandableSection
      variant={variant}
      headerText="Title"
      headerCounter="(3)"
      headerInfo="Info"
      headerActions="Action"
      headerDescription="About"
    />,
  );
  expect(getRenderedText(container).trim().split(/\s+/).join(' ')).toBe(words);
});

test('the counter follows the last word of a heading of several lines', async () => {
  const headerText = 'Positions on the cooling water pump of the second mill';
  const { getByText } = await render(
    <div style={{ inlineSize: 300 }}>
      <ExpandableSection variant="container" headerText={headerText} headerCounter="(3)" />
    </div>,
  );
  // Inline text has one rectangle per line, so the last one belongs to the heading's last line. A
  // counter wrapped below it would start at or beneath that line's bottom.
  const lines = [...getByText(headerText).element().getClientRects()];
  const { top } = getByText('(3)').element().getBoundingClientRect();
  expect(top).toBeLessThan(lines.at(-1)?.bottom ?? 0);
});

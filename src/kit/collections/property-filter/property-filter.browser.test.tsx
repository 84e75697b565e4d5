/*
 * Drives the property filter in a real browser, mostly through the keyboard, and checks the
 * queries it reports and where focus ends up. Most tests render an owner that stores each reported
 * query and passes it back, so one step builds on the last. Two groups of cases rerender with
 * changed props to see whether an open token editor survives. Elements are found by accessible
 * name, so the wording of the fixture texts is part of what is tested.
 */
import { useState } from 'react';
import { beforeEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { findViolations } from '#gallery/find-violations';
import type { PropertyFilterQuery } from '../collection-functions/property-filter-predicate';
import { filterTexts, machineProperties } from './fixture-filter';
import { PropertyFilter } from './property-filter';
import type { PropertyFilterProps } from './property-filter-props';

const hallA = { propertyKey: 'hall', operator: '=', value: 'a' } as const;
const fast = { propertyKey: 'speed', operator: '>', value: '1500' } as const;
const gear = { operator: ':', value: 'gear' } as const;

const onChange = vi.fn();
/**
 * Gives undefined while no change has been reported, which is how tests state that the query was
 * left alone.
 */
const getQuery = () => onChange.mock.lastCall?.[0].detail;
// `void` matters: `mockClear` returns the mock, and Vitest would take a function returned from
// `beforeEach` as a cleanup and call it after the test.
beforeEach(() => void onChange.mockClear());

type OwnerProps = Partial<PropertyFilterProps & PropertyFilterQuery>;

/**
 * The tokens given are just the starting state; a rerender with others does not reset the query.
 * `query` and `onChange` come after the spread, so a test's props cannot cut the loop between
 * filter and state.
 */
function Owner({ tokens = [], tokenGroups, ...props }: OwnerProps) {
  const [query, setQuery] = useState<PropertyFilterQuery>({ operation: 'and', tokens, tokenGroups });
  return (
    <PropertyFilter
      filteringProperties={machineProperties}
      filteringOptions={[
        { propertyKey: 'hall', value: 'a', label: 'North hall' },
        { propertyKey: 'hall', value: 'b', label: 'South hall' },
      ]}
      i18nStrings={filterTexts}
      {...props}
      query={query}
      onChange={(event) => {
        onChange(event);
        setQuery(event.detail);
      }}
    />
  );
}

const field = page.getByRole('combobox', { name: 'Find machines' });

test('typed text becomes a token, and a picked suggestion leads on to the next', async () => {
  await render(<Owner />);
  await field.click();
  // The label is typed in lower case, yet the token below holds `b`, the value behind "South
  // hall".
  await userEvent.keyboard('Hall = south hall');
  expect(await findViolations()).toEqual([]);
  await userEvent.keyboard('{Enter}');
  expect(getQuery().tokens).toEqual([{ ...hallA, value: 'b' }]);
  await expect.element(field).toHaveValue('');

  // A picked property and then a picked operator extend the text instead of making a token. The
  // token comes with the value: "Speed", "Speed >= ", then 900.
  await userEvent.keyboard('Spe{ArrowDown}{ArrowDown}{Enter}');
  await expect.element(field).toHaveValue('Speed');
  await userEvent.keyboard('{ArrowDown}{ArrowDown}{ArrowDown}{Enter}');
  await expect.element(field).toHaveValue('Speed >= ');
  await userEvent.keyboard('900{Enter}');
  expect(getQuery().tokens[1]).toEqual({ ...fast, operator: '>=', value: '900' });
});

test('text that may not be free stays in the field', async () => {
  await render(<Owner disableFreeTextFiltering />);
  await field.click();
  await userEvent.keyboard('!pump{Enter}');
  expect(getQuery()).toBeUndefined();
  await expect.element(field).toHaveValue('!pump');
});

test('a property with one operator is completed, and its values are asked for', async () => {
  const onLoadItems = vi.fn();
  const filteringProperties = [{ key: 'hall', propertyLabel: 'Hall' }];
  await render(<Owner filteringProperties={filteringProperties} onLoadItems={onLoadItems} />);
  await field.click();
  // With an empty field and no `asyncProperties`, the load handlers are not passed to the field,
  // so opening it asks for nothing.
  expect(onLoadItems).not.toHaveBeenCalled();
  await userEvent.keyboard('{ArrowDown}{Enter}');
  await expect.element(field).toHaveValue('Hall = ');
  // The property is given back in the owner's own form, not as the internal model of it.
  expect(onLoadItems.mock.lastCall?.[0].detail).toEqual({
    filteringProperty: filteringProperties[0],
    filteringOperator: '=',
    filteringText: '',
    firstPage: true,
    samePage: false,
  });
});

test('keys alone make a group of tokens, change it and take it apart', async () => {
  await render(<Owner tokens={[hallA, fast, gear]} enableTokenGroups />);
  const editor = page.getByRole('dialog');
  const rows = editor.getByRole('group', { name: /^(All|Hall|Speed)/ });
  // Focuses the button directly and then uses keys, so no pointer event takes part.
  async function press(name: string | RegExp, keys = '{Enter}') {
    page.getByRole('button', { name, exact: true }).element().focus();
    await userEvent.keyboard(keys);
  }

  await press('gear');
  // The first Enter opens the menu and the second takes its first entry, which is Hall, the first
  // of the other tokens in the query.
  await press('Add conditions', '{Enter}{Enter}');
  await expect.element(rows.nth(1)).toHaveAccessibleName('Hall = a');
  expect(rows.nth(1).element().contains(document.activeElement)).toBe(true);
  expect(await findViolations()).toEqual([]);
  // Leaving with Escape drops the draft, including the condition just added, and reports no
  // change.
  await userEvent.keyboard('{Escape}');
  await expect.element(editor).not.toBeInTheDocument();
  expect(getQuery()).toBeUndefined();

  await press('gear');
  await press('Add conditions', '{Enter}{Enter}');
  editor.getByRole('combobox', { name: 'Value' }).first().element().focus();
  // The first closes the suggestions.
  await userEvent.keyboard('s{Escape}{Enter}');
  // Hall has moved from the top level into the group, so Speed is now at index 0 and the group at
  // index 1. The new group is joined by `or` while the query itself uses `and`.
  expect(getQuery().tokenGroups).toEqual([
    fast,
    { operation: 'or', tokens: [{ ...gear, value: 'gears' }, hallA] },
  ]);
  await expect.element(page.getByRole('button', { name: 'Edit 2 joined by or' })).toHaveFocus();

  // Taking one of two tokens out leaves a single one, which then stands in the query as a plain
  // token without a group around it.
  await press('Remove Hall = a');
  expect(getQuery().tokenGroups).toEqual([fast, { ...gear, value: 'gears' }]);
  await expect.element(page.getByRole('button', { name: 'Join by and' })).toHaveFocus();
  await press('Remove All properties : gears');
  await press('Remove Speed > 1500');
  expect(getQuery()).toEqual({ operation: 'and', tokens: [], tokenGroups: [] });
  // No token is left to focus, so the field gets focus, with its suggestions still closed.
  await expect.element(field).toHaveFocus();
  await expect.element(field).toHaveAttribute('aria-expanded', 'false');
});

// Hall leaves the group and is put back after it, Speed is dropped, and the one that remains is
// unwrapped. The result is free text followed by Hall.
test('what is taken out of a group stays in the query, and what is removed does not', async () => {
  const group = { operation: 'or', tokens: [hallA, fast, gear] } as const;
  await render(<Owner tokenGroups={[group]} enableTokenGroups />);
  await page.getByRole('button', { name: 'Edit 3 joined by or' }).click();
  await page.getByRole('button', { name: 'Actions for Hall' }).click();
  await page.getByRole('menuitem', { name: 'Take out of the group' }).click();
  await page.getByRole('button', { name: 'Actions for Speed' }).click();
  await page.getByRole('menuitem', { name: 'Remove' }).click();
  // The last condition has its actions disabled, so an edited token cannot end up empty.
  await expect.element(page.getByRole('button', { name: 'Actions for All properties' })).toBeDisabled();
  await page.getByRole('button', { name: 'Apply' }).click();
  expect(getQuery().tokenGroups).toEqual([gear, hallA]);
});

test.each([false, true])(
  'in a form of the page the editor changes its token only (in a portal: %s)',
  async (expandToViewport) => {
    // React events bubble through portals to the parent in the component tree, so a submit inside
    // the editor could reach the page's form even when the editor is rendered elsewhere in the
    // document.
    const onSubmit = vi.fn();
    await render(
      <form onSubmit={onSubmit}>
        <Owner tokens={[gear]} expandToViewport={expandToViewport} />
      </form>,
    );
    await page.getByRole('button', { name: 'gear', exact: true }).click();
    await page.getByRole('combobox', { name: 'Value' }).fill('fan');
    await page.getByRole('button', { name: 'Apply' }).click();
    expect(getQuery().tokens).toEqual([{ ...gear, value: 'fan' }]);
    expect(onSubmit).not.toHaveBeenCalled();
  },
);

test('an open editor outlasts other changes of the query, and ends when they move its token or what it took in', async () => {
  // Copies each property on every call, so the editor has to last although the property objects
  // change identity. The query is fixed by the test, as nothing applies the reported changes.
  const show = (...tokenGroups: PropertyFilterQuery['tokens']) => (
    <PropertyFilter
      filteringProperties={machineProperties.map((property) => ({ ...property }))}
      i18nStrings={filterTexts}
      enableTokenGroups
      query={{ operation: 'and', tokens: [], tokenGroups }}
      onChange={onChange}
    />
  );
  const { rerender } = await render(show(fast, gear));
  const editor = page.getByRole('dialog');
  const open = () => page.getByRole('button', { name: 'gear', exact: true }).click();
  await open();
  // Another token changes and one is added at the end, but the edited token keeps index 1, so the
  // editor stays.
  await rerender(show({ ...fast, value: '900' }, gear, hallA));
  await expect.element(editor).toBeVisible();
  await editor.getByRole('button', { name: 'Add conditions' }).click();
  await page.getByRole('menuitem', { name: 'Add Speed > 900' }).click();
  // The draft took in Speed with 900, and the query now has 1500 there, so the draft no longer
  // fits and the editor closes.
  await rerender(show(fast, gear, hallA));
  await expect.element(editor).not.toBeInTheDocument();
  await open();
  // The edited token moves from index 1 to 0, which ends the editor as well.
  await rerender(show(gear, hallA));
  await expect.element(editor).not.toBeInTheDocument();
  expect(onChange).not.toHaveBeenCalled();
});

test('an open editor outlasts the properties that its own list has had loaded, and names its token', async () => {
  const show = (filteringProperties: PropertyFilterProps['filteringProperties']) => (
    <Owner asyncProperties filteringProperties={filteringProperties} tokens={[hallA]} />
  );
  const { rerender } = await render(show([]));
  // No property is known yet, so the token's button shows operator and value without a label.
  await page.getByRole('button', { name: '= a', exact: true }).click();
  const property = page.getByRole('dialog').getByRole('button', { name: 'Property' });
  await expect.element(property).toHaveTextContent('All properties');
  await property.click();
  // The properties arrive while the list of the editor is open. The same token then finds its
  // property, and its label changes from the text for all properties to "Hall".
  await rerender(show(machineProperties));
  await expect.element(property).toHaveTextContent('Hall');
  // Escape closes the list alone; the editor stays open for Apply, which reports the token with
  // its key, operator and value unchanged.
  await userEvent.keyboard('{Escape}');
  await page.getByRole('button', { name: 'Apply' }).click();
  expect(getQuery().tokens).toEqual([hallA]);
});

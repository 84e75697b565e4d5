/*
 * Checks in a browser that the second build's tree table can stand on one page with the main
 * build. The first three tests mix controls of both builds and compare their metadata, class names
 * and form field labels. The last two pin down behaviour of the older build: the table's name and
 * row count, and its property filter, which is called without rendering.
 */
import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { Button } from '#src/kit/display/buttons/button/button';
import { Header } from '#src/kit/display/panels/header/header';
import { FormField } from '#src/kit/forms/field/form-field';
import { Input } from '#src/kit/forms/text/input/input';
import { button } from '../../table/fixture-table';
import { LocationTree, nameColumn } from '../fixture-locations';
import { roleColumn, roleLabels } from '../fixture-role-column';
import { createPropertyFilterPredicate } from './property-filter-predicate';

const readMetadata = (element: Element) => Reflect.get(element, '__kelvrauiMetadata__');
const readButtonClass = (element: Element) =>
  [...element.classList].find((name) => name.startsWith('kelvraui_button_'));

test('its buttons carry its own version and classes, and those in its cells the main build’s', async () => {
  const columns = [{ ...nameColumn, cell: ({ Id }: { Id: string }) => <Button>Open {Id}</Button> }];
  await render(<LocationTree columnDefinitions={columns} />);
  // The first button is drawn by the tree itself, the second by the caller's cell, so each should
  // report a different build.
  const [own, callers] = [button('Fold Plant').element(), button('Open Plant').element()];

  expect(window.kelvrauiVersions?.components).toEqual(['3.0.0 (50863f69)', '3.0.0 (73f735c3)']);
  expect(readMetadata(own)).toEqual({
    name: 'Button',
    version: '3.0.0 (73f735c3)',
    analytics: { variant: 'icon', disabled: false, loading: false },
  });
  expect(readMetadata(callers)).toEqual({ name: 'Button', version: '3.0.0 (50863f69)' });
  // Makes sure that a class was found at all, as an undefined one would pass the next check too.
  expect(readButtonClass(own)).toMatch(/./);
  expect(readButtonClass(own)).not.toBe(readButtonClass(callers));
});

test('shares no class with the main build, and tells analytics nothing', async () => {
  const { container } = await render(<LocationTree filter={null} selectionType="multi" header="Locations" />);
  const mainSheets = import.meta.glob<Record<string, string>>('../../../**/*.module.css', {
    eager: true,
    import: 'default',
  });
  // The tree cell's own sheet is left out: the tree imports it directly, with no second copy, so
  // its classes are expected in the container.
  const mainClasses = Object.entries(mainSheets).flatMap(([path, sheet]) =>
    path.includes('tree-cell') ? [] : Object.values(sheet),
  );
  const used = new Set([...container.querySelectorAll('*')].flatMap(({ classList }) => [...classList]));
  // Compares lists rather than a boolean, so that a failure names the shared classes.
  expect(mainClasses.filter((name) => used.has(name))).toEqual([]);
  expect(container.querySelector('[data-analytics-metadata], [data-analytics-label]')).toBeNull();
});

test('a form field of either build reaches the controls of its own build alone', async () => {
  const columns = [{ ...nameColumn, cell: () => <Input value="" /> }, roleColumn];
  await render(
    <FormField label="Outer" errorText="Wrong">
      <LocationTree columnDefinitions={columns} selectionType="multi" ariaLabels={roleLabels} />
    </FormField>,
  );
  // The input in the cell comes from the main build, as the outer field does, and so takes its
  // label. The tree's own checkbox keeps its row's label instead.
  await expect.element(page.getByRole('textbox').first()).toHaveAccessibleName('Outer');
  await expect.element(page.getByRole('checkbox').nth(1)).toHaveAccessibleName('Select Plant');
  await button('Change role at Plant').click();
  await expect
    .element(page.getByRole('dialog').getByRole('button').first())
    .not.toHaveAccessibleName(/New role/);
});

test.each([
  { header: 'Locations', name: 'Locations' },
  { header: <Header>Locations</Header>, name: '' },
])('is named "$name" by its header, and calls a total of 0 unknown', async ({ header, name }) => {
  await render(<LocationTree locations={[]} header={header} />);
  // In ARIA, -1 stands for a row count that isn't known.
  await expect.element(page.getByRole('table')).toHaveAttribute('aria-rowcount', '-1');
  // Without a name to look for, the pattern demands that the accessible name is empty.
  expect(page.getByRole('table', { name: name || /^$/ }).elements()).toHaveLength(1);
});

test('filters by properties in its older way', () => {
  const filter = (operator: ':' | '=' | '!^', propertyKey?: string) =>
    createPropertyFilterPredicate(
      [{ name: 'Feed pump' }, { name: 'Fan' }],
      { operation: 'or', tokens: [{ propertyKey, operator, value: 'pump' }] },
      { filteringProperties: [{ key: 'name', operators: [':', '!^'] }] },
    );
  expect(filter(':')).toEqual([{ name: 'Feed pump' }]);
  // Free text is searched as with ":" and the result is then negated: "Feed pump" contains "pump"
  // and drops out, while "Fan" stays.
  expect(filter('=')).toEqual([{ name: 'Fan' }]);
  // Needs the property key: free text is matched with ":" whatever its operator, so it would never
  // reach the error.
  expect(() => filter('!^', 'name')).toThrow('Unsupported operator given.');
});

/*
 * Each case renders two children in a box of fixed width at the window's left edge and compares
 * their rounded left edges and widths with the expected pixels. A twelfth is 100 px in the box of
 * 1200 and 50 px in that of 600.
 */
import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { Grid, type GridColumnDefinition } from './grid';

/**
 * At 1200 px the value for xs applies, so each child takes 6 of 12 columns, 600 px; at 600 px the
 * default of 12 fills the row and both start at 0.
 */
const halves = { colspan: { default: 12, xs: 6 } };

test.each<[string, number, GridColumnDefinition[], string[]]>([
  ['spans', 1200, [{ colspan: 3 }, { colspan: 9 }], ['0 300', '300 900']],
  ['spans of a wider breakpoint', 1200, [halves, halves], ['0 600', '600 600']],
  ['spans of a narrower breakpoint', 600, [halves, halves], ['0 600', '0 600']],
  ['offsets', 1200, [{ colspan: 3, offset: 6 }, { colspan: 3 }], ['600 300', '900 300']],
  [
    'shifts',
    1200,
    [
      { colspan: 3, push: 9 },
      { colspan: 9, pull: 3 },
    ],
    ['900 300', '0 900'],
  ],
])('a grid places its children by their %s', async (_, width, gridDefinition, places) => {
  await render(
    <div style={{ inlineSize: width, position: 'absolute', insetInlineStart: 0 }}>
      <Grid disableGutters gridDefinition={gridDefinition}>
        {['one', 'two'].map((name) => (
          <p key={name}>{name}</p>
        ))}
      </Grid>
    </div>,
  );
  const getPlace = (text: string) => {
    const { left, width } = page.getByText(text).element().getBoundingClientRect();
    return `${Math.round(left)} ${Math.round(width)}`;
  };
  expect(['one', 'two'].map(getPlace)).toEqual(places);
});

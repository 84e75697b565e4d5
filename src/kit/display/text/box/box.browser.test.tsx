/*
 * Checks boxes in a real browser by their computed styles, because class names alone would not
 * show which rule wins. Each row of the table gives the props, the expected tag name and the part
 * of the style that matters; a separate test nests two boxes.
 */
import { expect, test } from 'vitest';
import { render } from 'vitest-browser-react';
import { type BoxProps, InternalBox } from './internal-box';

test.each<[string, BoxProps, string, Partial<CSSStyleDeclaration>]>([
  ['a size on all sides', { margin: 'm' }, 'DIV', { margin: '16px' }],
  [
    'sizes by side',
    { margin: { top: 'l', horizontal: 's' } },
    'DIV',
    { marginTop: '20px', marginLeft: '12px', marginRight: '12px', marginBottom: '0px' },
  ],
  [
    'a side that wins over its pair and over the variant',
    { variant: 'h2', padding: { top: 'n', vertical: 'xl' } },
    'H2',
    { paddingTop: '0px', paddingBottom: '24px' },
  ],
  [
    'a heading in small text',
    { variant: 'h2', fontSize: 'body-s' },
    'H2',
    { fontSize: '12px', lineHeight: '16px', fontWeight: '700', marginTop: '0px' },
  ],
  [
    'a large value',
    { variant: 'kelvraui-value-large' },
    'SPAN',
    { fontSize: '44px', fontWeight: '300', color: 'rgb(1, 2, 3)' },
  ],
  [
    'the style of a variant on another element',
    { variant: 'kelvraui-value-large', tagOverride: 'div' },
    'DIV',
    { fontSize: '44px' },
  ],
])('a box shows %s', async (_, props, tag, style) => {
  // The colour around the box shows whether it inherits: the large value has to come out as rgb(1,
  // 2, 3).
  const { container } = await render(
    <div style={{ color: 'rgb(1, 2, 3)' }}>
      <InternalBox {...props} data-testid="box" />
    </div>,
  );
  const box = container.querySelector('[data-testid="box"]');
  expect(box?.tagName).toBe(tag);
  expect(box && getComputedStyle(box)).toMatchObject(style);
});

test('a box takes nothing from the text style of the box around it', async () => {
  const { container } = await render(
    <InternalBox variant="h1">
      <InternalBox variant="span">Pump</InternalBox>
    </InternalBox>,
  );
  // The outer box is an h1, so the first span is the inner box. Font size is inherited in CSS, so
  // 14px shows that the inner box sets its own.
  const inner = container.querySelector('span');
  expect(inner && getComputedStyle(inner).fontSize).toBe('14px');
});

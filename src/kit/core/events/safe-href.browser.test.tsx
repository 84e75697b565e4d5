/*
 * Covers which addresses are refused and what ends up on the page. The first two tests call the
 * check directly; the last renders an anchor and reads the attribute from the DOM, as the hook's
 * return value alone wouldn't show a harmless script.
 */
import { useRef } from 'react';
import { expect, test, vi } from 'vitest';
import { render } from 'vitest-browser-react';
import { assertSafeHref, useAnchorHref } from './safe-href';

// URL parsing drops leading spaces and control characters, drops line breaks and ignores case, so
// the disguised ones still have the scheme javascript:. The last only begins like a harmless
// script, and the whole text has to match.
test.each([
  'javascript:alert(1)',
  ' \u0001JavaScript:alert(1)',
  'java\nscript:alert(1)',
  'javascript:void(0);alert(1)',
])('blocks the script address %j', (href) => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  expect(() => assertSafeHref('Link', href)).toThrow('A javascript: URL was blocked');
});

test.each([undefined, '', '#top', '/assets', '?q=javascript:1', 'https://example.com', 'JavaScript:void(0)'])(
  'lets the address %j through',
  (href) => {
    expect(() => assertSafeHref('Link', href)).not.toThrow();
  },
);

test('an anchor carries its address, also one that does nothing, and follows each change', async () => {
  const { getByText, rerender } = await render(<Anchor />);
  const anchor = getByText('Open').element();
  // The two harmless scripts in a row both render as #, so React sees no change between them and
  // only the layout effect can put the second one on the element.
  for (const href of ['javascript:void(0)', '/assets', 'javascript:;', 'javascript:void(0);', undefined]) {
    await rerender(<Anchor href={href} />);
    expect(anchor.getAttribute('href')).toBe(href ?? null);
  }
});

function Anchor({ href }: { href?: string }) {
  const anchor = useRef<HTMLAnchorElement>(null);
  return (
    <a ref={anchor} href={useAnchorHref(anchor, href)}>
      Open
    </a>
  );
}

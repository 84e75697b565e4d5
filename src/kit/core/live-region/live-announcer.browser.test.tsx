/*
 * Renders the announcer and watches its live region for the texts written into it. The first test
 * goes through the default delay and the children, the second through `source` with no delay,
 * where the text is there as soon as the effect has run.
 */
import { type ReactNode, useRef } from 'react';
import { expect, test, vi } from 'vitest';
import { render } from 'vitest-browser-react';
import { LiveAnnouncer } from './live-announcer';

/** What a screen reader was given to say. */
function listen(container: Element): string[] {
  const live = container.querySelector('[aria-live]') as HTMLElement;
  const said: string[] = [];
  // Setting `textContent` replaces the text node, so an announcement shows up as a change of
  // children.
  new MutationObserver(() => said.push(live.textContent)).observe(live, { childList: true });
  return said;
}

test('says its text once, and again when it changed', async () => {
  const announce = (text: ReactNode) => (
    <LiveAnnouncer>
      {text}
      <b> items </b>
    </LiveAnnouncer>
  );
  const { container, rerender } = await render(announce(3));
  const said = listen(container);
  await vi.waitFor(() => expect(said).toEqual(['3 items']));
  // The text equals what the live region already holds, so nothing is written and nothing is said
  // twice.
  await rerender(announce(3));
  await rerender(announce(4));
  await vi.waitFor(() => expect(said).toEqual(['3 items', '4 items']));
});

test('says texts and elements together at once, and shows nothing of its own', async () => {
  const { container, rerender } = await render(<Sources />);
  // 'Loading: ' keeps its own space and the join adds another, hence two; the empty and undefined
  // entries drop out before the join.
  expect(container.querySelector('[aria-live="assertive"]')?.textContent).toBe('Loading:  2 assets');
  expect(container.querySelector('b')).toBeNull();
  const said = listen(container);
  await rerender(<Sources />);
  expect(said).toEqual([]);
});

function Sources() {
  const element = useRef<HTMLParagraphElement>(null);
  return (
    <>
      <p ref={element}>2 assets</p>
      <LiveAnnouncer assertive delay={0} visible source={['Loading: ', '', undefined, element]}>
        <b>unused</b>
      </LiveAnnouncer>
    </>
  );
}

/*
 * Checks in a laid-out page that a popover stays beside its trigger while things scroll, grow or
 * shift. Tests render `Fixture`, mostly through `at`, whose padding decides how much room the
 * trigger has, and then compare rectangles. Where the popover is expected to move, they poll until
 * it has. Where it must stay as it is, they wait with `nextFrames` first, because a poll would
 * succeed before anything had happened.
 */
import { type CSSProperties, type ReactNode, useRef } from 'react';
import { afterEach, expect, test } from 'vitest';
import { render } from 'vitest-browser-react';
import { PopoverContainer } from './popover-container';

type Options = Partial<Parameters<typeof PopoverContainer>[0]>;

/** A trigger 20 px high with a popover that holds a box of the given height. */
function Fixture({
  height = 50,
  triggerWidth = 40,
  ...options
}: Options & { height?: number; triggerWidth?: number | string }) {
  const trigger = useRef<HTMLDivElement>(null);
  return (
    <>
      <div ref={trigger} data-testid="trigger" style={{ width: triggerWidth, height: 20 }} />
      <PopoverContainer position="bottom" size="medium" trackRef={trigger} arrow={() => 'arrow'} {...options}>
        <div data-testid="content" style={{ width: 100, height }} />
      </PopoverContainer>
    </>
  );
}

/**
 * The given style comes last, so a test can replace the padding as well as add to it.
 */
function at(blockStart: number, children: ReactNode, style?: CSSProperties) {
  return <div style={{ paddingBlockStart: blockStart, paddingInlineStart: 300, ...style }}>{children}</div>;
}

/**
 * The rectangle counts from the viewport and changes as the page scrolls, so tests mostly compare
 * two elements.
 */
function find(testId: string): DOMRect {
  const element = document.querySelector(`[data-testid=${testId}]`);
  if (!element) throw new Error(`Nothing is called ${testId}`);
  return element.getBoundingClientRect();
}

/** How far the content lies below the trigger; 11 px, for the arrow and the border, where it is in place. */
function gapBelowTrigger(): number {
  return find('content').top - find('trigger').bottom;
}

const nextFrames = () => new Promise((resolve) => setTimeout(resolve, 50));

// The window keeps its scroll offset between tests, which would shift the room that the next one
// counts on.
afterEach(() => window.scrollTo(0, 0));

test.each<[string, CSSProperties]>([
  ['something around it', {}],
  ['what its offsets count from', { border: '3px solid', transform: 'translateX(20px)' }],
])('the popover follows its trigger when %s scrolls', async (_, style) => {
  // In the second case the transform makes the pane the containing block of fixed content. Offsets
  // then count from inside its border, so ignoring the border would show as an error of 3 px.
  await render(
    <div data-testid="pane" style={{ height: 400, overflow: 'auto', ...style }}>
      {at(200, <Fixture />, { height: 2000 })}
    </div>,
  );
  expect(gapBelowTrigger()).toBe(11);
  document.querySelector('[data-testid=pane]')?.scrollTo(0, 120);
  await expect.poll(gapBelowTrigger).toBe(11);
  // Proves that the pane did scroll: the trigger began more than 200 px down, and a pair that
  // never moved would have the right gap too.
  expect(find('trigger').top).toBeLessThan(100);
});

test('a moved ancestor, from which fixed content is measured, does not shift it', async () => {
  await render(at(100, <Fixture />, { transform: 'translate(50px, 30px)', height: 300 }));
  expect(gapBelowTrigger()).toBe(11);
  // Compares centres: the content is 100 px wide and the trigger 40.
  expect(find('content').left + 50).toBe(find('trigger').left + 20);
});

test('content that outgrows its place moves to the other side, unless the popover keeps its position', async () => {
  const placed = (options: Options & { height: number }) => at(500, <Fixture {...options} />);
  const screen = await render(placed({ height: 50 }));
  await screen.rerender(placed({ height: 400 }));
  // With the trigger 500 px down, 400 px of content have room above it.
  await expect.poll(() => find('content').bottom).toBe(find('trigger').top - 11);

  // Goes back to the small content first, so that the popover is below its trigger again when its
  // position is to be kept.
  await screen.rerender(placed({ height: 50, keepPosition: true }));
  await expect.poll(gapBelowTrigger).toBe(11);
  await screen.rerender(placed({ height: 400, keepPosition: true }));
  await nextFrames();
  expect(gapBelowTrigger()).toBe(11);
});

test('a click elsewhere places it again, as the page may have changed', async () => {
  const screen = await render(at(100, <Fixture />));
  const place = screen.container.firstElementChild as HTMLElement;
  place.style.paddingBlockStart = '150px';
  // The trigger has moved down by 50 px and the popover has not followed, so the click is what
  // puts it right.
  expect(gapBelowTrigger()).not.toBe(11);
  document.body.click();
  await expect.poll(gapBelowTrigger).toBe(11);
});

test('a body taller than the window scrolls within it, and stays scrolled when it is clicked', async () => {
  await render(at(100, <Fixture height={3000} />));
  // The element that scrolls is the content's grandparent; another wrapper between them would
  // break this lookup.
  const body = document.querySelector('[data-testid=content]')?.parentElement?.parentElement;
  expect(body?.getBoundingClientRect().bottom).toBe(window.innerHeight);
  expect(body?.scrollHeight).toBe(3000);
  body?.scrollTo(0, 700);
  // A click places the popover again, which must not reset the scroll offset.
  document.body.click();
  await nextFrames();
  expect(body?.scrollTop).toBe(700);
});

test('the page scrolls to a body that hangs out of the window, and the body stays beside its trigger', async () => {
  // The trigger is so wide that there is no room at its sides.
  const page = <Fixture triggerWidth="100%" height={600} allowScrollToFit allowVerticalOverflow />;
  await render(at(300, page, { height: 3000, paddingInlineStart: 0 }));
  // The 1 px is the body's lower border. From the wrapper's top the body ends at 300 + 20 + 11 +
  // 600 + 1 = 932 px, and the page scrolls by what the window lacks.
  expect(find('content').bottom + 1).toBe(window.innerHeight);
  expect(gapBelowTrigger()).toBe(11);
  expect(window.scrollY).toBeGreaterThan(100);
});

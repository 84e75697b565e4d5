/*
 * Drives the transition component through prop changes in a real browser and compares the states
 * it reports, in order. The tests render the same sliding content, and its reports gather in one
 * array that is emptied before each test. Phases that really move are polled for, since they end
 * with CSS events and not at a moment the test can name.
 */
import { beforeEach, describe, expect, test } from 'vitest';
import { render } from 'vitest-browser-react';
import { KitTransition, type TransitionState } from './kit-transition';

type Options = Omit<Parameters<typeof KitTransition>[0], 'children'>;

let reported: TransitionState[];
beforeEach(() => {
  reported = [];
});

/** Content that slides in and out in 60 ms, around a child that fades in 10 ms. */
function Sliding(options: Options) {
  return (
    <KitTransition onStatusChange={(state) => reported.push(state)} {...options}>
      {(state, ref) => {
        // "enter" still draws the content at 9px; the step to 0px in "entering" is what starts the
        // slide.
        const isHere = state === 'entering' || state === 'entered';
        return (
          <div ref={ref} style={{ transition: 'translate 60ms', translate: isHere ? '0px' : '9px' }}>
            <p style={{ transition: 'opacity 10ms', opacity: isHere ? 1 : 0 }}>{state}</p>
          </div>
        );
      }}
    </KitTransition>
  );
}

test('content that is there from the start has arrived', async () => {
  const screen = await render(<Sliding in />);
  await expect.element(screen.getByText('entered')).toBeInTheDocument();
  // Without `appear`, content that is shown at the first render starts in "entered" and runs no
  // callback.
  expect(reported).toEqual([]);
});

test('a phase ends with the movement of the content itself, not of what it holds', async () => {
  const screen = await render(<Sliding in={false} />);
  const fades: number[] = [];
  screen.container.addEventListener('transitionend', ({ target }) => {
    if (target instanceof HTMLParagraphElement) fades.push(reported.length);
  });

  await screen.rerender(<Sliding in />);
  await expect.poll(() => reported).toEqual(['enter', 'entering', 'entered']);
  await screen.rerender(<Sliding in={false} />);
  await expect.poll(() => reported.slice(3)).toEqual(['exit', 'exiting', 'exited']);
  // The child's fade bubbles up after 10 ms, when two and later five states had been reported.
  // That is during "entering" and "exiting", so it ended neither.
  expect(fades).toEqual([2, 5]);
});

describe('without motion', () => {
  test.each<[string, Partial<Options>, TransitionState[]]>([
    ['both ways end at once', {}, ['enter', 'entering', 'entered', 'exit', 'exiting', 'exited']],
    ['hiding can leave out its phases', { exit: false }, ['enter', 'entering', 'entered', 'exited']],
    [
      'a delayed state never follows the end of its phase',
      { transitionChangeDelay: { entering: 20 } },
      ['enter', 'entered', 'exit', 'exiting', 'exited'],
    ],
  ])('%s', async (_, options, expected) => {
    const screen = await render(<Sliding in={false} disabled {...options} />);
    await screen.rerender(<Sliding in disabled {...options} />);
    // 40 ms outlast the delay of 20 ms, so a late "entering" would show in the list. Its timer
    // does fire, but finds the signal that "entered" has aborted.
    await new Promise((resolve) => setTimeout(resolve, 40));
    await screen.rerender(<Sliding in={false} disabled {...options} />);
    expect(reported).toEqual(expected);
  });
});

test('"entering" can wait, so that others make room first', async () => {
  const times: number[] = [];
  const options: Partial<Options> = {
    transitionChangeDelay: { entering: 50 },
    // Takes the place of the default reporter, because Sliding spreads its options last.
    onStatusChange: () => times.push(performance.now()),
  };
  const screen = await render(<Sliding in={false} {...options} />);
  await screen.rerender(<Sliding in {...options} />);
  await expect.poll(() => times).toHaveLength(3);
  const [enter = 0, entering = 0] = times;
  // A timer may be a millisecond early.
  expect(entering - enter).toBeGreaterThanOrEqual(49);
});

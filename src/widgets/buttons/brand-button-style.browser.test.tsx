/*
 * Renders the same buttons without the brand's style, with it, and without it again, comparing
 * computed colours. Those read at the start are the measure for the button that opted out and for
 * the end, when the style is gone.
 */
import { expect, test } from 'vitest';
import { render } from 'vitest-browser-react';
import { ButtonStyle } from '#src/brand/button-style';
import { Button } from '#src/kit/display/buttons/button/button';

const blue = 'rgb(15, 88, 214)';
const white = 'rgb(255, 255, 255)';

test('the kit buttons wear the brand while its style is mounted, but for those that opted out', async () => {
  const buttons = (
    <>
      <Button variant="primary">primary</Button>
      <Button variant="normal">normal</Button>
      <Button variant="primary" disabled>
        <span>disabled</span>
      </Button>
      <Button variant="primary" className="do-not-overwrite-style">
        spared
      </Button>
    </>
  );
  const screen = await render(buttons);
  // A computed style is live, so its colours are taken out as strings; otherwise the ones kept
  // from the start would change with the next render.
  const coloursOf = (name: string) => {
    const { backgroundColor, color } = getComputedStyle(screen.getByRole('button', { name }).element());
    return [backgroundColor, color];
  };
  // Away from the buttons that change under the mouse, which rests where the last test left it.
  await screen.getByRole('button', { name: 'disabled' }).hover();
  const own = coloursOf('primary');

  await screen.rerender(
    <>
      <ButtonStyle />
      {buttons}
    </>,
  );
  expect(coloursOf('primary')).toEqual([blue, white]);
  expect(coloursOf('normal')).toEqual([white, blue]);
  expect(coloursOf('disabled')).toEqual(['rgb(235, 236, 238)', 'rgb(170, 175, 184)']);
  expect(coloursOf('spared')).toEqual(own);

  // Leaving the style element out unmounts it.
  await screen.rerender(buttons);
  expect(coloursOf('primary')).toEqual(own);
});

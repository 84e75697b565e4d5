/*
 * Draws a large spinner in a 48 by 56 frame, takes a picture of it and counts the dark points on a
 * circle around its centre, to tell an open ring from a closed or an unseen one.
 */
import { afterEach, expect, test } from 'vitest';
import { commands, page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { Spinner } from './spinner';

// Without this the forced colours would last beyond the test that turned them on.
afterEach(() => commands.forceColors(false));

test.each(['usual', 'forced'])(
  'with %s colours it is an open ring, which can be seen to turn',
  async (colors) => {
    await commands.forceColors(colors === 'forced');
    await render(
      <div data-testid="frame" style={{ width: 48, height: 56 }}>
        <Spinner size="large" />
      </div>,
    );
    const picture = new Image();
    picture.src = `data:image/png;base64,${await page.getByTestId('frame').screenshot({ save: false })}`;
    await picture.decode();

    const context = new OffscreenCanvas(48, 56).getContext('2d');
    // The page may be shown smaller than it is.
    context?.drawImage(picture, 0, 0, 48, 56);
    // A point 17 px from the centre (24, 28) is inked if its red value is below 200. Without a
    // context 255 stands in, so no point counts.
    const isInked = (angle: number) => {
      const [x, y] = [24 + 17 * Math.cos(angle), 28 + 17 * Math.sin(angle)];
      return (context?.getImageData(x, y, 1, 1).data[0] ?? 255) < 200;
    };
    // 72 steps of 5 degrees go round once. Fewer than 60 inked points mean at least 13 blank ones.
    const inked = Array.from({ length: 72 }, (_, step) => isInked((step * Math.PI) / 36)).filter(Boolean);
    expect(inked.length).toBeGreaterThan(0);
    expect(inked.length).toBeLessThan(60);
  },
);

/*
 * Renders a layout with zero columns through both of its paths, the grid without a least width and
 * the flexible one with 200 px, since a count of 0 must not make the cells vanish.
 */
import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { ColumnLayout } from './column-layout';

test.each([undefined, 200])(
  'a layout of no columns still shows its cells (least width %s)',
  async (width) => {
    await render(
      <ColumnLayout columns={0} minColumnWidth={width}>
        <div>Pump 7</div>
      </ColumnLayout>,
    );
    await expect.element(page.getByText('Pump 7')).toBeVisible();
  },
);

/*
 * Renders the badge and the icon in a browser and checks what a user gets from them: words,
 * computed colours and alt texts. The badge runs through a table of states, while the icons are
 * rendered side by side, so that one query shows which of them became pictures.
 */
import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { FixtureProgram } from '#src/context/fixture-program';
import type { AssetState } from '#src/model/asset-state';
import { AssetStateBadge } from './asset-state-badge';
import { AssetStateIcon } from './asset-state-icon';

const wrapper = FixtureProgram;
/** One that no table must find, although every object has such a member. */
const foreign = 'constructor' as AssetState;

test.each([
  [undefined, 'ONLINE', '', undefined],
  [foreign, 'ONLINE', '', undefined],
  ['UNKNOWN', 'OFFLINE', 'No sensor', undefined],
  ['WARNING', 'ONLINE', 'Warning', 'rgb(253, 197, 0)'],
  ['HEALTHY', 'OFFLINE', 'Healthy', 'rgb(107, 119, 125)'],
] as const)('the badge of %s and %s reads "%s"', async (state, connectivity, text, background) => {
  const { container } = await render(
    <AssetStateBadge assetState={state} connectivityState={connectivity} />,
    { wrapper },
  );
  // Without a pill querySelector gives null, which would not match the undefined in the table.
  const pill = container.querySelector('[data-cy=badge-background]') ?? undefined;
  expect(container.textContent).toBe(text);
  // The browser reports colours as rgb: #FDC500 of WARNING becomes rgb(253, 197, 0).
  expect(pill && getComputedStyle(pill).backgroundColor).toBe(background);
  // The offline mark sits inside the pill, so UNKNOWN has none even when it is offline.
  expect(page.getByAltText('Offline').elements()).toHaveLength(pill && connectivity === 'OFFLINE' ? 1 : 0);
});

test('a badge that is not visible keeps its space', async () => {
  await render(<AssetStateBadge assetState="ALARM" isVisible={false} textOverride="Gone" />, { wrapper });
  await expect.element(page.getByText('Gone')).not.toBeVisible();
  // An element taken out of the layout would measure 0.
  expect(page.getByText('Gone').element().getBoundingClientRect().width).toBeGreaterThan(0);
});

test('a picture tells state and connectivity in words, and gives way to a text without a sensor', async () => {
  await render(
    <>
      <AssetStateIcon assetState="ALARM" />
      <AssetStateIcon assetState="ALARM" connectivityState="OFFLINE" />
      <AssetStateIcon assetState={foreign} />
      <AssetStateIcon connectivityState="OFFLINE" />
    </>,
    { wrapper },
  );
  const pictures = page.getByRole('img').elements() as HTMLImageElement[];
  // Four icons give two pictures: the foreign state renders nothing, and the one without a state
  // renders a text.
  expect(pictures.map(({ alt }) => alt)).toEqual(['Alarm', 'Alarm | Offline']);
  expect(pictures[0]?.src).not.toBe(pictures[1]?.src);
  await expect.element(page.getByText('No sensor')).toBeVisible();
});

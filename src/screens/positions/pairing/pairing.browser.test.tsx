/*
 * Runs the adding and pairing dialogs in a real browser against answered requests, from filling in
 * the form to the address the user ends at. A small component stands in for the two pages and
 * mounts the modal that belongs to the current path. The store, the history and the pending upload
 * are shared by the tests, so each test starts by resetting them. The cases cover saving in a
 * browser, moving on to pairing on a phone, and cancelling while the request is under way.
 */
import { beforeEach, expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { startFixturePhone } from '#src/commissioning/sensor/fixture-phone';
import { FixtureProviders, fixtureProject, signInToFixture } from '#src/context/fixture-program';
import { toAssetId } from '#src/model/identifiers';
import { toAssetRecord, toPositionRecord } from '#src/model/record-converters';
import { getHistory } from '#src/routing/hash-history';
import { routes } from '#src/routing/routes';
import { useLocation } from '#src/routing/use-location';
import { answerRequests } from '#src/service/fixture-fetch';
import { removeAlert } from '#src/store/slices/alerts';
import { setFlags } from '#src/store/slices/feature-flags';
import { getStore } from '#src/store/store';
import { getUploadImageData, setUploadImageData } from '../images/pending-upload';
import { useAddPositionPairSensorModal } from './use-add-position-pair-sensor-modal';

const store = await getStore();
const history = getHistory();
const pump = toAssetRecord({ SitePath: '/r/hall', AssetPath: '/pump', DisplayName: 'Pump' });
const created = { SitePath: '/r/hall', AssetPath: '/pump/b', DisplayName: 'Left bearing' };
/**
 * The id is derived from the same paths the answer carries, so the tests can foretell the address
 * of the new position's page.
 */
const PositionId = toAssetId(created);
const assetPage = routes.assetDetails.url({ AssetId: pump.Id });

/** What the pages of the asset and of the position mount. */
function Pages() {
  const onAssetPage = useAddPositionPairSensorModal({ parentAsset: pump });
  const onPositionPage = useAddPositionPairSensorModal({
    initialStep: 'PAIR_SENSOR',
    initialPairingPosition: toPositionRecord(created),
  });
  // Both hooks run on each render, as hooks must, but just one modal is mounted. When the path
  // changes from the asset to the position, the second one takes over.
  return (useLocation().pathname === assetPage ? onAssetPage : onPositionPage).addPositionPairSensorModal;
}

beforeEach(() => {
  signInToFixture();
  store.dispatch(setFlags({ accountId: fixtureProject.kelvraAccountId, featureFlags: ['imageCapture'] }));
  // The store outlives a test. An alert left by the one before would satisfy successShown at once.
  for (const { key } of store.getState().alerts) store.dispatch(removeAlert(key));
  setUploadImageData(undefined);
  // The fragment opens the dialog as soon as the page is rendered, so no test has to press a
  // button for it.
  history.push(`${assetPage}#addPosition`);
});

/**
 * Leaves the form filled in but not sent. The answer can be a function with effects of its own,
 * which run while the request is pending.
 */
async function describePosition(answer: () => unknown = () => ({ Asset: created })) {
  answerRequests({ 'asset-class': () => ({ AssetClassList: [] }), CreateAsset: answer });
  await render(<Pages />, { wrapper: FixtureProviders });
  await page.getByRole('textbox').fill(created.DisplayName);
  // The word boundary matters for the class: "Class II" matches, while "Class III" doesn't,
  // because another letter follows the second I.
  for (const [select, option] of [
    ['Select type', /^Bearing/],
    ['Select class', /^Class II\b/],
  ] as const) {
    await page.getByText(select).click();
    await page.getByRole('option', { name: option }).click();
  }
}

const press = (name: string) => page.getByRole('button', { name }).click();
const successShown = () =>
  expect
    .poll(() => JSON.stringify(store.getState().alerts), { timeout: 10_000 })
    .toMatch(/Left bearing.*Pump/);

test('in a browser it ends with the new position', async () => {
  await describePosition();
  await press('Save');
  await successShown();
  expect(history.location).toMatchObject({ pathname: assetPage, hash: '' });
  expect(getUploadImageData()).toBeUndefined();
});

test("on a phone it hands the photos over, and goes on to pair on the position's page", async () => {
  await startFixturePhone();
  // These take the place of the phone's plugins. The four bytes read here come back below as an
  // ImageSize of 4.
  Object.assign(window.phoneShell ?? {}, {
    dialogs: { confirm: async () => 1 },
    camera: { getPicture: async () => 'file:///photo.jpg' },
    files: { read: async () => new ArrayBuffer(4) },
  });
  await describePosition();
  await press('Add image');
  await expect.element(page.getByAltText('Thumbnail')).toBeVisible();
  await press('Next');
  await expect.element(page.getByText('Hold your phone close to a sensor')).toBeVisible();
  expect(history.location).toMatchObject({
    pathname: routes.positionDetails.url({ PositionId }),
    hash: '#pairSensor',
  });
  expect(getUploadImageData()).toMatchObject({
    PositionId,
    PositionPath: created.AssetPath,
    SitePath: created.SitePath,
    ImageData: [{ ImageSize: 4 }],
  });

  await press('Cancel');
  await expect.poll(() => history.location.hash).toBe('');
  // Back leads neither to this step again nor to the one before.
  window.history.back();
  await expect.poll(() => history.location).toMatchObject({ pathname: assetPage, hash: '' });
});

test('an answer that comes after the user has left leads nowhere', async () => {
  await startFixturePhone();
  // The cancelling happens inside the answer, so the request has been sent but its result reaches
  // a dialog that has been left. The position exists all the same, hence the success message
  // without a change of page.
  await describePosition(async () => {
    await press('Cancel');
    return { Asset: created };
  });
  await press('Next');
  await successShown();
  expect(history.location).toMatchObject({ pathname: assetPage, hash: '' });
});

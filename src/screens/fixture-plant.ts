import { fixtureHall, fixtureProject, fixtureRoot, signInToFixture } from '#src/context/fixture-program';
import { toAssetRecord, toPositionRecord, toProjectRecord } from '#src/model/record-converters';
import type { Asset } from '#src/model/wire-records';
import { getHistory } from '#src/routing/hash-history';
import { routes } from '#src/routing/routes';
import { isPhraseContent } from '#src/store/flash-messages';
import { setPositions } from '#src/store/slices/assets';
import { setProject } from '#src/store/slices/project';
import { setViewport } from '#src/store/slices/view';

const SitePath = '/r/hall';
export const pump = toAssetRecord({
  SitePath,
  AssetPath: '/pump',
  ParentId: fixtureHall.Id,
  DisplayName: 'Pump',
});

/** A position of the pump, as the service sends it. */
export function pumpPosition(name: string, fields: Asset = {}): Asset {
  return { SitePath, AssetPath: `/pump/${name}`, DisplayName: name, State: 'HEALTHY', ...fields };
}

/** Starts a test anew on the hall's list of assets, with the pump's positions in the store. */
export function openFixturePlant({ width = 1440, positions = [] as Asset[] } = {}) {
  const store = signInToFixture();
  store.dispatch(
    setProject(toProjectRecord({ Name: fixtureProject.projectName, RootSitePath: fixtureRoot.Id.slice(1) })),
  );
  store.dispatch(setViewport({ width, height: 740 }));
  store.dispatch(setPositions({ AssetId: pump.Id, PositionList: positions.map(toPositionRecord) }));
  getHistory().push(routes.assetList.url({ LocationId: fixtureHall.Id }));
  /** The messages on screen, the newest first. */
  const flashes = () => store.getState().alerts.flatMap(({ content }) => content.filter(isPhraseContent));
  return { store, flashes };
}

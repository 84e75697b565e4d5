/*
 * Mounts the asset pages for a browser test, in front of a fake service that answers from a plain
 * array. `inHall` makes the records of that array, and `idOf` and `addressOf` derive ids and
 * addresses from the same short paths, so a test can name one machine alike in data, address and
 * page. `showAssetScreens` sets viewport, address and answers before it renders `Frame`, which
 * lists the assets into the store and shows the page that the address asks for.
 */
import { useLayoutEffect } from 'react';
import { onTestFinished } from 'vitest';
import { render } from 'vitest-browser-react';
import { FixtureProgram, fixtureHall } from '#src/context/fixture-program';
import { setAssetListLoader } from '#src/context/use-asset-list-loader';
import { toAssetRecord } from '#src/model/record-converters';
import type { Asset } from '#src/model/wire-records';
import { getHistory } from '#src/routing/hash-history';
import { routes } from '#src/routing/routes';
import { useLocation } from '#src/routing/use-location';
import { answerRequests, refusal } from '#src/service/fixture-fetch';
import { useListLoader } from '#src/service/hooks/use-list-loader';
import { listAssetsRequest } from '#src/service/requests/assets';
import { aggregatePositions } from '#src/store/slices/asset-aggregate';
import { addToCurrentAssetList } from '#src/store/slices/assets';
import { setViewport } from '#src/store/slices/view';
import { useAppDispatch } from '#src/store/store';
import { useIsMobile } from '#src/store/use-is-mobile';
import { openFixturePlant } from '../fixture-plant';
import { RecallBanner } from './area/recall-banner';
import { AssetDetailsPage, AssetListPage } from './asset-screens';
import { AssetArea } from './desktop-parts';

/** An asset of the hall, or with a path of two names a position, as the service sends it. */
export function inHall(path: string, fields: Asset = {}): Asset {
  // `Pump-1/Motor` gets the name `Motor` and the AssetPath `/Pump-1/Motor`. The hall is the
  // ParentId of a position too, and `fields` come last, so a test can override any of this.
  const DisplayName = path.split('/').at(-1);
  const place = { SitePath: '/r/hall', AssetPath: `/${path}`, ParentId: fixtureHall.Id };
  return { ...place, DisplayName, State: 'HEALTHY', ...fields };
}

/**
 * Goes through the same converter as the answers of the service, so the id equals the one in the
 * store.
 */
export const idOf = (path: string) => toAssetRecord(inHall(path)).Id;
export const addressOf = (path: string) =>
  path.includes('/')
    ? routes.positionDetails.url({ PositionId: idOf(path) })
    : routes.assetDetails.url({ AssetId: idOf(path) });

interface ScreensOptions {
  /** Assets and positions. What a test changes in this list, the service knows from then on. */
  plant: Asset[];
  width?: number;
  address?: string;
  answers?: Parameters<typeof answerRequests>[0];
}

/**
 * Small enough that a plant of 100 assets takes four requests.
 */
const pageSize = 30;

/** Shows the pages of the assets in front of a service that knows the given plant. */
export async function showAssetScreens({ plant, width = 1440, address, answers }: ScreensOptions) {
  // Viewport and address are set before the render, so that the first one already picks phone or
  // desk and the right page.
  const { store } = openFixturePlant();
  store.dispatch(setViewport({ width, height: 740 }));
  if (address) getHistory().replace(address);

  // Cuts off the last name: `/Pump-1/Motor` lies below `/Pump-1`, and `/Pump-1` below the empty
  // path, which is why a call without a path finds the assets themselves.
  const below = (path = '') => plant.filter(({ AssetPath }) => AssetPath?.replace(/\/[^/]*$/, '') === path);
  const toReply = (asset: Asset) => {
    // A second slash marks a position, which goes out as it is. An asset gets its condition from
    // its positions at each request, and that wins over the same fields in the plant.
    if (asset.AssetPath?.includes('/', 1)) return asset;
    const { PositionCount, ...condition } = aggregatePositions(below(asset.AssetPath));
    return { ...asset, ...condition, AssetPositionCount: PositionCount };
  };
  // The answers of a test are spread in last and replace those of the same name.
  const service: NonNullable<typeof answers> = {
    ListAssets({ AssetPath, NextToken = 0 }) {
      // The token is an offset in text form. With 100 assets the tokens are 30, 60 and 90; the
      // fourth page would end at 120, so it carries none.
      const [all, end] = [below(AssetPath), Number(NextToken) + pageSize];
      const AssetList = all.slice(Number(NextToken), end).map(toReply);
      return { AssetList, NextToken: end < all.length ? String(end) : undefined };
    },
    GetAsset({ AssetPath }) {
      const asset = plant.find((entry) => entry.AssetPath === AssetPath);
      return asset ? { Asset: toReply(asset) } : refusal('AP_RESOURCE_NOT_FOUND');
    },
    ...answers,
  };
  const calls = answerRequests(service);
  // The loader is set outside React's tree, so it would outlive this test and reach the next one.
  onTestFinished(() => setAssetListLoader(undefined));
  await render(<Frame />, { wrapper: FixtureProgram });
  return { store, calls, service };
}

/** The least of what the shell puts around these pages. */
function Frame() {
  const { pathname } = useLocation();
  const isMobile = useIsMobile();
  const dispatch = useAppDispatch();
  const { listLoader } = useListLoader({
    api: listAssetsRequest,
    body: { SitePath: '/r/hall' },
    defaultIsLoading: true,
    onRequestFinished(_, data) {
      // A request that brought no data leaves the list in the store as it was.
      if (!data) return;
      const loaded = { AssetList: data.AssetList.map(toAssetRecord), hasNextToken: Boolean(data.NextToken) };
      dispatch(addToCurrentAssetList(loaded));
    },
  });
  // The pages read the loader from the context module, not from props. A layout effect hands it
  // over before the browser paints.
  useLayoutEffect(
    () => setAssetListLoader({ ...listLoader, hasFailed: false, reload: () => {} }),
    [listLoader],
  );
  return (
    <>
      <RecallBanner />
      <div style={{ display: 'grid', gridTemplate: '"tree band" auto "tree page" 1fr / auto 1fr' }}>
        {!isMobile && <AssetArea />}
        <main style={{ gridArea: 'page', position: 'relative', minBlockSize: 600 }}>
          {routes.assetList.match(pathname) && <AssetListPage />}
          {routes.assetDetails.match(pathname) && <AssetDetailsPage />}
        </main>
      </div>
    </>
  );
}

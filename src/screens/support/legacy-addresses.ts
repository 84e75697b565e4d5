import { toAssetId, toLocationId } from '#src/model/identifiers';
import { decodeSegment, splitPathSegments } from '#src/routing/path-segments';
import { routes } from '#src/routing/routes';

interface Paths {
  SitePath: string;
  AssetPath: string;
}

const atLocation = ({ SitePath }: Paths) => ({ LocationId: toLocationId(SitePath) });

/** Each begins with the path of a site; the first group after it is the path of an asset or position. */
const legacyForms: [form: RegExp, address: (paths: Paths) => string][] = [
  [/^(\/.+)\/@support$/, routes.support.url],
  [/^(\/.+)\/@assets(\/[^/]+)\/@details$/, (paths) => routes.assetDetails.url({ AssetId: toAssetId(paths) })],
  [
    /^(\/.+)\/@assets(\/[^/]+\/[^/]+)\/@details$/,
    (paths) => routes.positionDetails.url({ PositionId: toAssetId(paths) }),
  ],
  [/^(\/.+)\/@assets$/, (paths) => routes.assetList.url(atLocation(paths))],
  [/^(\/.+)\/@gateways$/, (paths) => routes.gatewayList.url(atLocation(paths))],
  [/^(\/.+)\/@users$/, (paths) => routes.userList.url(atLocation(paths))],
  [/^(\/[^/]+)\/@sites$/, routes.siteList.url],
  [/^(\/.+)\/@legal$/, routes.legal.url],
  [/^(\/.+)\/@settings$/, routes.settings.url],
];

/** Where the page is now that an earlier version had at a path. Old mails and bookmarks still lead there. */
export function currentAddressOf(legacyPath: string): string | undefined {
  const path = `/${splitPathSegments(legacyPath).map(decodeSegment).join('/')}`;
  for (const [form, address] of legacyForms) {
    const [, SitePath, AssetPath = ''] = form.exec(path) ?? [];
    if (SitePath) return address({ SitePath, AssetPath });
  }
  return undefined;
}

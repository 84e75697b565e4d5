/*
 * Maps an HTTP request to the operation it calls and the input members that its URL carries. The
 * table of resource paths is tried first, and then the general form `POST v1/<operation>`. The
 * caller passes the path without a leading slash, since the first segment must be the version.
 */
import { lookupTable } from '#src/shared/lookup-table';
import type { PlantOperation } from './operation';

const position = 'v2/projects/{ProjectId}/positions/{PositionId}';

/** The operations that aren't called by their name. */
const resourcePaths: [method: string, path: string, PlantOperation][] = [
  ['GET', 'v1/asset-class', 'ListAssetClasses'],
  ['POST', 'v1/asset-class', 'CreateAssetClass'],
  ['PUT', 'v1/asset-class', 'UpdateAssetClass'],
  ['GET', 'v1/asset-class/{AssetClassId}', 'GetAssetClass'],
  ['PUT', 'v1/asset-class/{AssetClassId}', 'DeleteAssetClass'],
  [
    'GET',
    'v1/asset-class-association/{AssetClassId}/assetClassAssociations',
    'ListAssetClassPositionAssociations',
  ],
  ['PUT', 'v2/projects/{ProjectId}', 'UpdateProject'],
  ['GET', 'v2/projects/{ProjectId}/feature-flags', 'ListFeatureFlags'],
  ['PUT', 'v2/projects/{ProjectId}/assets/{AssetId}/parentLocation', 'UpdateAssetParent'],
  ['POST', `${position}/position-image-presigned-urls`, 'CreatePositionImagePresignedUrl'],
  ['POST', `${position}/position-image-associations`, 'CreatePositionImageAssociation'],
  ['GET', `${position}/position-image-associations`, 'ListPositionImageAssociations'],
  ['DELETE', `${position}/position-image-associations/{PositionImageId}`, 'DeletePositionImageAssociation'],
  ['GET', 'v2/gateways/{DeviceIdentifier}/deviceInfo', 'GetGatewayDeviceInfo'],
  ['POST', 'v2/places/search', 'SearchPlaceSuggestions'],
  ['GET', 'v2/places/{PlaceId}', 'GetPlace'],
];

/**
 * The query keys whose member has another name or type. The parsers don't validate:
 * `max-results=abc` becomes `NaN`.
 */
const queryMembers: Partial<Record<string, [member: string, parse: (text: string) => unknown]>> = lookupTable(
  {
    'max-results': ['MaxResults', Number],
    'next-token': ['NextToken', String],
    'image-id': ['PositionImageId', String],
    'thumbnail-only': ['ThumbnailOnly', (text) => text === 'true'],
  },
);

interface Target {
  operation: string;
  /** What path and query say of the request. */
  members: Record<string, unknown>;
}

/** Finds out which operation a request calls; its path is still encoded. */
export function findTarget(method: string, path: string, query: URLSearchParams): Target | undefined {
  const segments = path.split('/');
  // The table must come before the general form, which would otherwise take `POST v1/asset-class`
  // for an operation named `asset-class`.
  for (const [expectedMethod, pattern, operation] of resourcePaths) {
    const expected = pattern.split('/');
    const isMatch =
      method === expectedMethod &&
      expected.length === segments.length &&
      expected.every((part, index) => part.startsWith('{') || part === segments[index]);
    if (!isMatch) continue;
    // Decoding after the split keeps an encoded slash within its segment: `v2/places/a%2Fb` gives
    // `{ PlaceId: 'a/b' }`. A malformed escape makes `decodeURIComponent` throw.
    const members = Object.fromEntries(
      expected.flatMap((part, index) =>
        part.startsWith('{') ? [[part.slice(1, -1), decodeURIComponent(segments[index] ?? '')]] : [],
      ),
    );
    // On equal names the query wins over the path.
    return { operation, members: { ...members, ...readQuery(query) } };
  }
  // The name isn't checked here, so `operation` may be one that doesn't exist, or empty for a bare
  // `v1`. The query is ignored in this form.
  const [version, name = '', ...rest] = segments;
  const isNamed = method === 'POST' && version === 'v1' && rest.length === 0;
  return isNamed ? { operation: name, members: {} } : undefined;
}

function readQuery(query: URLSearchParams): Record<string, unknown> {
  return Object.fromEntries(
    [...query].map(([key, text]) => {
      // An unknown key is passed on under its own name as text. If a key is repeated, its last
      // value counts.
      const [member, parse] = queryMembers[key] ?? [key, String];
      return [member, parse(text)];
    }),
  );
}

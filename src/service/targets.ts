/**
 * A target names an operation of the service ("fes:") or of its sign-in proxy ("login:") and holds the path to
 * it. Those of this table are sent with the method post.
 */
export const serviceTargets = {
  CREATE_ASSET: 'fes:v1/CreateAsset',
  UPDATE_ASSET: 'fes:v1/UpdateAsset',
  CREATE_ASSET_TRANSITION: 'fes:v1/CreateAssetStateTransition',
  CREATE_GATEWAY: 'fes:v1/CreateGateway',
  START_SENSOR_COMMISSIONING: 'fes:v1/StartSensorCommissioning',
  FINISH_SENSOR_COMMISSIONING: 'fes:v1/FinishSensorCommissioning',
  CREATE_SITE: 'fes:v1/CreateSite',
  CREATE_QUESSEL_POLICY: 'fes:v1/CreateUserAccessRoleAssociation',
  DELETE_ASSET: 'fes:v1/DeleteAsset',
  DELETE_GATEWAY: 'fes:v1/DeleteGateway',
  DELETE_SENSOR: 'fes:v1/DeleteSensor',
  DELETE_SITE: 'fes:v1/DeleteSite',
  DELETE_QUESSEL_POLICY: 'fes:v1/DeleteUserAccessRoleAssociation',
  GET_ASSET: 'fes:v1/GetAsset',
  GET_CURRENT_USER: 'fes:v1/GetCurrentUser',
  GET_GATEWAY: 'fes:v1/GetGateway',
  GET_PROJECT: 'fes:v1/GetProject',
  GET_SENSOR: 'fes:v1/GetSensor',
  LIST_ASSETS: 'fes:v1/ListAssets',
  LIST_ASSET_STATE_TRANSITIONS: 'fes:v1/ListAssetStateTransitions',
  LIST_GATEWAYS: 'fes:v1/ListGateways',
  LIST_MEASUREMENTS: 'fes:v1/ListMeasurements',
  LIST_SENSORS: 'fes:v1/ListSensors',
  LIST_SITES: 'fes:v1/ListSites',
  LIST_QUESSEL_POLICIES: 'fes:v1/ListUserAccessRoleAssociations',
  LIST_QUESSEL_ROLES: 'fes:v1/ListAccessRoles',
  LIST_USERS: 'fes:v1/ListUsers',
  CREATE_NOTIFICATION_ENDPOINT: 'fes:v1/CreateNotificationEndpoint',
  LIST_NOTIFICATIONS: 'fes:v1/ListNotifications',
  UPDATE_NOTIFICATION: 'fes:v1/UpdateNotification',
  UPDATE_SITE: 'fes:v1/UpdateSite',
  UPDATE_SENSOR: 'fes:v1/UpdateSensor',
  UPDATE_GATEWAY: 'fes:v1/UpdateGateway',
  UPDATE_QUESSEL_POLICY: 'fes:v1/UpdateUserAccessRoleAssociation',
  CLEAR_ALL_NOTIFICATIONS: 'fes:v1/ClearAllNotifications',
  BATCH_CREATE_LOG_EVENT: 'fes:v1/BatchCreateLogEvent',
  AUTH_PROXY_START_FEDERATION: 'login:v1/StartSSOFederation',
  AUTH_PROXY_FINISH_FEDERATION: 'login:v1/FinishSSOFederation',
  AUTH_PROXY_REVOKE_SESSION: 'login:v1/RevokeSSOSession',
} as const;

/** Never sent: it serves to learn the base address of the images that a demonstration project returns. */
export const imageServiceTargets = { GET_POSITION_IMAGES: 'fes:v1/GetPositionImages' } as const;

/**
 * Both are optional. On a first page with neither, LIST_ASSET_CLASSES yields the bare
 * "fes:v1/asset-class".
 */
interface PageParams {
  /**
   * Reaches the target builders as text, since withEncodedParams encodes it: 50 becomes "50". A 0
   * isn't taken for absent and yields "max-results=0".
   */
  MaxResults?: number;
  /**
   * Goes in as the plain text, not encoded beforehand: "a+b=" becomes "a%2Bb%3D" on the way into
   * the query.
   */
  NextToken?: string;
}

/** `ProjectId` is the project's name, as in every resource path. */
interface PositionParams {
  /**
   * Needed at run time too. An undefined one is dropped before the path is built, which would then
   * read "projects/undefined/".
   */
  ProjectId: string;
  PositionId: string;
}

/** Targets that are resource paths; each operation has a method of its own. */
export const restServiceTargets = {
  UPDATE_ASSET_PARENT: withEncodedParams<{ ProjectId: string; AssetId: string }>(
    ({ ProjectId, AssetId }) => `fes:v2/projects/${ProjectId}/assets/${AssetId}/parentLocation`,
  ),
  GET_GATEWAY_DEVICE_INFO: withEncodedParams<{ DeviceIdentifier: string }>(
    ({ DeviceIdentifier }) => `fes:v2/gateways/${DeviceIdentifier}/deviceInfo`,
  ),
  UPDATE_PROJECT: withEncodedParams<{ ProjectId: string }>(({ ProjectId }) => `fes:v2/projects/${ProjectId}`),
  // The same text as UPDATE_ASSET_CLASS, and as LIST_ASSET_CLASSES without page parameters: a
  // target alone doesn't identify an operation here, so nothing may be keyed by it without the
  // method. It is a function although it has nothing to fill in, so that it is called like its
  // neighbours.
  CREATE_ASSET_CLASS: () => 'fes:v1/asset-class',
  GET_ASSET_CLASS: withEncodedParams<{ AssetClassId: string }>(
    ({ AssetClassId }) => `fes:v1/asset-class/${AssetClassId}`,
  ),
  LIST_ASSET_CLASSES: withEncodedParams<PageParams>(
    ({ MaxResults, NextToken }) => `fes:v1/asset-class${buildQueryString('?', MaxResults, NextToken)}`,
  ),
  // Unlike GET_ASSET_CLASS and DELETE_ASSET_CLASS, the path holds no AssetClassId, so the target
  // can't say which class is meant.
  UPDATE_ASSET_CLASS: () => 'fes:v1/asset-class',
  DELETE_ASSET_CLASS: withEncodedParams<{ AssetClassId: string }>(
    ({ AssetClassId }) => `fes:v1/asset-class/${AssetClassId}`,
  ),
  LIST_ASSET_CLASS_POSITION_ASSOCIATIONS: withEncodedParams<{ AssetClassId: string } & PageParams>(
    ({ AssetClassId, MaxResults, NextToken }) =>
      `fes:v1/asset-class-association/${AssetClassId}/assetClassAssociations${buildQueryString('?', MaxResults, NextToken)}`,
  ),
  GET_PLACE: withEncodedParams<{ PlaceId: string }>(({ PlaceId }) => `fes:v2/places/${PlaceId}`),
  // Being of "fes:v2/", its replies are passed over by adoptRenewedSessionToken, which looks for
  // "fes:v1/" in the target.
  SEARCH_PLACE_SUGGESTIONS: () => 'fes:v2/places/search',
  LIST_FEATURE_FLAGS: withEncodedParams<{ ProjectId: string } & PageParams>(
    ({ ProjectId, MaxResults, NextToken }) =>
      `fes:v2/projects/${ProjectId}/feature-flags${buildQueryString('?', MaxResults, NextToken)}`,
  ),
  // Has the form of the entries in serviceTargets, but those are all sent with post; moving it
  // there would change how it is sent.
  GET_LOCATIONS_REPORT: () => 'fes:v1/GetLocationReport',
  // Takes no page parameters, unlike LIST_FEATURE_FLAGS: a MaxResults or NextToken can't get into
  // this target.
  LIST_LOCATION_REPORTS: () => 'fes:v1/ListLocationReports',
  CREATE_PRESIGNED_URL: withEncodedParams<PositionParams>(
    ({ ProjectId, PositionId }) =>
      `fes:v2/projects/${ProjectId}/positions/${PositionId}/position-image-presigned-urls`,
  ),
  CREATE_IMAGE_ASSOCIATION: withEncodedParams<PositionParams>(
    ({ ProjectId, PositionId }) =>
      `fes:v2/projects/${ProjectId}/positions/${PositionId}/position-image-associations`,
  ),
  LIST_POSITION_IMAGES: withEncodedParams<
    PositionParams & PageParams & { PositionImageId?: string; ThumbnailOnly?: boolean }
  >(
    ({ ProjectId, PositionId, MaxResults, NextToken, PositionImageId, ThumbnailOnly }) =>
      `fes:v2/projects/${ProjectId}/positions/${PositionId}/position-image-associations${buildQueryString(
        '?',
        MaxResults,
        NextToken,
        undefined,
        undefined,
        undefined,
        PositionImageId,
        ThumbnailOnly,
      )}`,
  ),
  DELETE_POSITION_IMAGE: withEncodedParams<PositionParams & { PositionImageId: string }>(
    ({ ProjectId, PositionId, PositionImageId }) =>
      `fes:v2/projects/${ProjectId}/positions/${PositionId}/position-image-associations/${PositionImageId}`,
  ),
};

/** Identifiers hold "/" and "@": each goes into a path as one encoded segment. */
export function withEncodedParams<Params extends object>(
  buildTarget: (params: { [Name in keyof Params]: string }) => string,
): (params: Params) => string {
  // Values are encoded before the target is built, so the "/", "?" and "&" that the builder writes
  // itself stay separators, while an AssetId "a/b@c" becomes "a%2Fb%40c". Encoding the finished
  // target would spoil both. The table above calls withEncodedParams while the module loads, which
  // works because a function declaration is hoisted; a const in this place would throw.
  return (params) => {
    // encodeURIComponent would turn an absent value into the word "undefined" or "null", which
    // buildQueryString could no longer tell from a real one. The test is for these two alone, so 0
    // and false stay: ThumbnailOnly false is sent as "thumbnail-only=false".
    const present = Object.entries(params).filter(([, value]) => value !== undefined && value !== null);
    // Numbers and booleans become strings here, as the type of buildTarget promises. Callers must
    // pass raw values, because a second encoding makes "%2F" into "%252F". A text with half a
    // surrogate pair throws a URIError.
    const encoded = present.map(([name, value]) => [name, encodeURIComponent(value)]);
    // The builder's type promises every name, but those dropped above are undefined when it
    // destructures them. That suits buildQueryString, which leaves them out; a path segment must
    // be present.
    return buildTarget(Object.fromEntries(encoded));
  };
}

/**
 * Through withEncodedParams only strings arrive; numbers and booleans can come from a direct call.
 */
type QueryValue = string | number | boolean;

/** The present values as a query, in the order that the service documents; they must be encoded already. */
export function buildQueryString(
  prefix: string,
  maxResults?: QueryValue,
  nextToken?: QueryValue,
  order?: QueryValue,
  fromTime?: QueryValue,
  toTime?: QueryValue,
  imageId?: QueryValue,
  thumbnailOnly?: QueryValue,
): string {
  // The order of these members is the order of the query, and differs from that of the arguments:
  // from-time goes first, although maxResults is passed first. As the arguments go by position,
  // LIST_POSITION_IMAGES fills order, fromTime and toTime with undefined to reach imageId. With
  // MaxResults 50 and ThumbnailOnly true it gets "?max-results=50&thumbnail-only=true".
  const query = Object.entries({
    'from-time': fromTime,
    'to-time': toTime,
    'max-results': maxResults,
    'next-token': nextToken,
    order,
    'image-id': imageId,
    'thumbnail-only': thumbnailOnly,
  })
    .filter(([, value]) => value !== undefined)
    .map(([name, value]) => `${name}=${value}`)
    .join('&');
  // With no value present the query is empty and is returned as it is, so that no lone "?" ends
  // the target.
  return query && prefix + query;
}

/*
 * Sorts recorded API errors by type, target, code and message, and picks the one that the user is
 * told about. The ordered table is a ranking as well as a set of names: `pickApiError` walks it
 * from the top and takes the first error that fits, so moving an entry can change which error
 * wins. The second table adds matchers without a rank of their own, for callers that ask about one
 * kind of error by name. Both rest on `matchesApiError`, where a condition that is left out holds
 * for any error.
 */
import { type ApiError, ApiErrorType } from '#src/model/api-error';
import { readText } from './service-errors';
import { restServiceTargets, serviceTargets } from './targets';

/** A class of errors: those for which every condition given here holds. */
export interface ErrorMatcher {
  type?: ApiErrorType;
  /**
   * Compared as a whole, so a target that carries an identifier needs a check in `isCorrectError`
   * instead.
   */
  target?: string;
  errorCode?: string;
  /**
   * Asked last, and only if the other conditions hold.
   */
  isCorrectError?: (error: ApiError) => boolean;
}

const { ACCESS_DENIED, INVALID_REQUEST, SERVICE_QUOTA_EXCEEDED, AP_RESOURCE_NOT_FOUND } = ApiErrorType;

/** In the order in which `pickApiError` looks for them, `anyError` last. */
const orderedMatchers = {
  finishFederationDenied: { type: ACCESS_DENIED, target: serviceTargets.AUTH_PROXY_FINISH_FEDERATION },
  invalidAuthSession: { type: ACCESS_DENIED, errorCode: 'INVALID_AUTH_SESSION' },
  listSitesDenied: { type: ACCESS_DENIED, target: serviceTargets.LIST_SITES },
  currentUserDenied: { type: ACCESS_DENIED, target: serviceTargets.GET_CURRENT_USER },
  anyAccessDenied: { type: ACCESS_DENIED },
  lockaraKeyNotUsable: { isCorrectError: hasMessage('LOCKARA_KEY_NOT_USABLE') },
  systemUnderMaintenance: { isCorrectError: hasMessage('SYSTEM_UNDER_MAINTENANCE') },
  anyThrottling: { type: ApiErrorType.THROTTLING },
  sensorRecalled: {
    type: ApiErrorType.RECALL_EXCEPTION,
    target: serviceTargets.START_SENSOR_COMMISSIONING,
  },
  createAssetInvalid: { type: INVALID_REQUEST, target: serviceTargets.CREATE_ASSET },
  sensorAlreadyCommissioned: {
    type: ApiErrorType.CONFLICT_EXCEPTION,
    target: serviceTargets.START_SENSOR_COMMISSIONING,
  },
  createSiteInvalid: { type: INVALID_REQUEST, target: serviceTargets.CREATE_SITE },
  isoClassUpdateRefused: {
    type: INVALID_REQUEST,
    target: serviceTargets.UPDATE_ASSET,
    isCorrectError: hasMessage(
      'To update the ISO class, the target asset position must be in a healthy or unknown state.',
    ),
  },
  updatedAssetMissing: {
    type: INVALID_REQUEST,
    target: serviceTargets.UPDATE_ASSET,
    isCorrectError: hasMessage('was not found'),
  },
  updatedGatewayMissing: { type: AP_RESOURCE_NOT_FOUND, target: serviceTargets.UPDATE_GATEWAY },
  deleteAssetInvalid: { type: INVALID_REQUEST, target: serviceTargets.DELETE_ASSET },
  deleteSensorInvalid: { type: INVALID_REQUEST, target: serviceTargets.DELETE_SENSOR },
  deleteSiteInvalid: { type: INVALID_REQUEST, target: serviceTargets.DELETE_SITE },
  getAssetInvalid: { type: INVALID_REQUEST, target: serviceTargets.GET_ASSET },
  sensorQuotaExceeded: {
    type: SERVICE_QUOTA_EXCEEDED,
    target: serviceTargets.START_SENSOR_COMMISSIONING,
  },
  siteQuotaExceeded: { type: SERVICE_QUOTA_EXCEEDED, target: serviceTargets.CREATE_SITE },
  assetQuotaExceeded: { type: SERVICE_QUOTA_EXCEEDED, target: serviceTargets.CREATE_ASSET },
  gatewayQuotaExceeded: { type: SERVICE_QUOTA_EXCEEDED, target: serviceTargets.CREATE_GATEWAY },
  policyQuotaExceeded: { type: SERVICE_QUOTA_EXCEEDED, target: serviceTargets.CREATE_QUESSEL_POLICY },
  startFederationNotFound: {
    type: AP_RESOURCE_NOT_FOUND,
    target: serviceTargets.AUTH_PROXY_START_FEDERATION,
  },
  finishFederationNotFound: {
    type: AP_RESOURCE_NOT_FOUND,
    target: serviceTargets.AUTH_PROXY_FINISH_FEDERATION,
  },
  createPolicyInvalid: { type: INVALID_REQUEST, target: serviceTargets.CREATE_QUESSEL_POLICY },
  createPolicyRejected: {
    type: ApiErrorType.VALIDATION_EXCEPTION,
    target: serviceTargets.CREATE_QUESSEL_POLICY,
  },
  createPolicyDenied: { type: ACCESS_DENIED, target: serviceTargets.CREATE_QUESSEL_POLICY },
  anyError: {},
} satisfies Record<string, ErrorMatcher>;

/**
 * `Object.values` keeps the order in which these keys are written, which is what makes the table a
 * ranking. A key that looks like a whole number would move to the front.
 */
export const apiErrorMatchers: readonly ErrorMatcher[] = Object.values(orderedMatchers);

/**
 * An error that only one of the added matchers describes is still picked, but by a broader entry
 * such as `anyAccessDenied` or `anyError`.
 */
export const errorMatchers = {
  ...orderedMatchers,
  policyExists: {
    type: INVALID_REQUEST,
    target: serviceTargets.UPDATE_QUESSEL_POLICY,
    isCorrectError: hasMessage('exist'),
  },
  locationReportNotFound: { type: AP_RESOURCE_NOT_FOUND, target: restServiceTargets.GET_LOCATIONS_REPORT() },
  assetClassNotFound: {
    type: AP_RESOURCE_NOT_FOUND,
    // The target goes on with the identifier of the class, so only its beginning is compared and
    // the matcher fits whichever class was asked for.
    isCorrectError: ({ target }) =>
      target.startsWith(restServiceTargets.GET_ASSET_CLASS({ AssetClassId: '' })),
  },
  notificationNotFound: { type: AP_RESOURCE_NOT_FOUND, target: serviceTargets.UPDATE_NOTIFICATION },
  sensorNotFound: {
    type: INVALID_REQUEST,
    target: serviceTargets.GET_SENSOR,
    isCorrectError: hasMessage('was not found'),
  },
  sensorOnOtherSite: {
    type: ACCESS_DENIED,
    target: serviceTargets.GET_SENSOR,
    isCorrectError: hasMessage('on this site'),
  },
} satisfies Record<string, ErrorMatcher>;

/**
 * Several matchers can fit one error: an ACCESS_DENIED for LIST_SITES fits both `listSitesDenied`
 * and `anyAccessDenied`. Nothing here prefers the narrower one, so it has to stand first in the
 * table.
 */
export function matchesApiError(error: ApiError, matcher: ErrorMatcher): boolean {
  return (
    (matcher.type === undefined || matcher.type === error.type) &&
    (matcher.target === undefined || matcher.target === error.target) &&
    (matcher.errorCode === undefined || matcher.errorCode === error.errorCode) &&
    (matcher.isCorrectError === undefined || matcher.isCorrectError(error))
  );
}

/**
 * False for an empty list of matchers. The arguments stand the other way round than in
 * `matchesApiError`.
 */
export function matchesAnyApiError(matchers: readonly ErrorMatcher[], error: ApiError): boolean {
  return matchers.some((matcher) => matchesApiError(error, matcher));
}

/** For targets that carry parameters in their text, which no matcher's `target` can equal. */
export function isApiErrorForTargetContaining(error: ApiError, text: string, type?: ApiErrorType): boolean {
  return error.target.includes(text) && (type === undefined || type === error.type);
}

/** Which of several recorded errors the user hears about: the first one of the first matcher that finds any. */
export function pickApiError(errors: readonly ApiError[]): ApiError | undefined {
  // The matchers form the outer loop so that rank beats time of arrival. With an INVALID_REQUEST
  // for DELETE_SITE recorded first and an ACCESS_DENIED for LIST_SITES second, `listSitesDenied`
  // comes up long before `deleteSiteInvalid`, and the second error is picked.
  for (const matcher of apiErrorMatchers) {
    const picked = errors.find((error) => matchesApiError(error, matcher));
    if (picked) return picked;
  }
  // Reached only with an empty list, because `anyError` fits whatever is left.
  return undefined;
}

/**
 * Has to stay a function declaration: the tables above call it while the module loads, when a
 * `const` down here would not have its value yet. Part of the message is enough and case counts,
 * so "exist" also finds "already exists". An error without a message doesn't match.
 */
function hasMessage(text: string) {
  return (error: ApiError) => readText(error.errorBody, 'Message')?.includes(text) ?? false;
}

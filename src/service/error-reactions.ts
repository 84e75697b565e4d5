import type { ApiError } from '#src/model/api-error';
import {
  type ErrorMatcher,
  errorMatchers as errors,
  isApiErrorForTargetContaining,
  matchesAnyApiError,
} from './error-matchers';
import { readText } from './service-errors';

/** What the error handler does about the error it picked. */
export interface ErrorReaction {
  /** An error flash, by text key. */
  flash?: { phrase: string; args?: Record<string, string> };
  /** On iOS the system's own NFC sheet has told the user already. */
  isFlashSkippedOnIos?: boolean;
  /** "clear" empties the list of errors at once; a dialog does so when it closes, the sign-out by itself. */
  next: 'clear' | 'signOut' | 'accessDeniedDialog' | 'recallDialog' | 'quotaDialog';
  /** Of the quota dialog: what there can be no more of. */
  resourceType?: 'location' | 'gateway' | 'quessel_policy';
  /** The user's rights have changed: ask anew for all that are in use. */
  isAccessChanged?: boolean;
  /** A line for the console, as an error. */
  log?: string;
}

interface ErrorRule {
  /** The errors that the rule is for, as matchers or as a text that their target contains. */
  on: (ErrorMatcher | string)[];
  except?: ErrorMatcher;
  /** Only in projects whose users come from groups of a directory. */
  isForGroups?: boolean;
  reaction: ErrorReaction | ((error: ApiError) => ErrorReaction);
}

const clear: ErrorReaction = { next: 'clear' };
const clearWith = (phrase: string): ErrorReaction => ({ next: 'clear', flash: { phrase } });

/** The first rule that applies decides. */
const rules: ErrorRule[] = [
  { on: [errors.finishFederationDenied, errors.invalidAuthSession], reaction: { next: 'signOut' } },
  {
    on: [errors.startFederationNotFound, errors.listSitesDenied, errors.currentUserDenied],
    reaction: { next: 'accessDeniedDialog' },
  },
  {
    on: [errors.createPolicyInvalid, errors.createPolicyRejected, errors.createPolicyDenied],
    isForGroups: true,
    reaction: clear,
  },
  { on: ['deviceInfo'], reaction: clear },
  {
    on: [errors.anyAccessDenied],
    except: errors.sensorOnOtherSite,
    reaction: { ...clearWith('errors.access_denied'), isAccessChanged: true },
  },
  {
    on: [errors.lockaraKeyNotUsable],
    reaction: clearWith('errors.internal_server_exception.lockara_key_not_usable'),
  },
  {
    on: [errors.systemUnderMaintenance],
    reaction: clearWith('errors.internal_server_exception.system_under_maintenance'),
  },
  { on: [errors.anyThrottling], reaction: clearWith('errors.invalid_request.throttling') },
  { on: [errors.createAssetInvalid], reaction: clear },
  {
    on: [errors.sensorRecalled],
    reaction: {
      next: 'recallDialog',
      flash: { phrase: 'sensor.commissioning.recall_msg' },
      isFlashSkippedOnIos: true,
    },
  },
  // The pairing tells it, unless the sensor turns out to be paired with the very same position.
  { on: [errors.sensorAlreadyCommissioned], reaction: clear },
  { on: [errors.createSiteInvalid], reaction: clearWith('errors.invalid_request.create_site') },
  {
    on: [errors.isoClassUpdateRefused],
    reaction: ({ body }) => ({
      next: 'clear',
      flash: {
        phrase: 'position.edit_iso_class_error_unhealthy_status',
        args: { name: ('Asset' in body && readText(body.Asset, 'DisplayName')) || ' ' },
      },
    }),
  },
  {
    on: [errors.updatedAssetMissing, errors.updatedGatewayMissing],
    reaction: clearWith('errors.edited_is_gone'),
  },
  { on: [errors.deleteAssetInvalid], reaction: clearWith('errors.invalid_request.delete_asset') },
  { on: [errors.deleteSensorInvalid], reaction: clearWith('errors.invalid_request.delete_sensor') },
  { on: [errors.deleteSiteInvalid], reaction: clear },
  {
    on: [errors.sensorQuotaExceeded],
    reaction: { ...clearWith('errors.service_quota_exceeded.create_sensor'), isFlashSkippedOnIos: true },
  },
  { on: [errors.siteQuotaExceeded], reaction: { next: 'quotaDialog', resourceType: 'location' } },
  { on: [errors.assetQuotaExceeded, 'parentLocation', errors.locationReportNotFound], reaction: clear },
  { on: [errors.gatewayQuotaExceeded], reaction: { next: 'quotaDialog', resourceType: 'gateway' } },
  { on: [errors.policyQuotaExceeded], reaction: { next: 'quotaDialog', resourceType: 'quessel_policy' } },
  { on: [errors.getAssetInvalid], reaction: { next: 'clear', log: 'Could not get Asset' } },
  // Who edits the class hears that it is gone; a position's page does without it.
  { on: [errors.assetClassNotFound], reaction: clear },
  { on: [errors.policyExists], reaction: clearWith('errors.policy_exist') },
  { on: [errors.sensorNotFound, errors.sensorOnOtherSite], reaction: clear },
  // A push outlasts its notification, which somebody may have cleared. It leads to the machine all the same.
  { on: [errors.notificationNotFound], reaction: clear },
];

export function reactToApiError(error: ApiError, userPoolSource: string | undefined): ErrorReaction {
  const rule = rules.find((candidate) => applies(candidate, error, userPoolSource));
  const reaction = rule?.reaction ?? clearWith('errors.unexpected');
  return typeof reaction === 'function' ? reaction(error) : reaction;
}

function applies(rule: ErrorRule, error: ApiError, userPoolSource: string | undefined): boolean {
  if (rule.isForGroups && userPoolSource !== 'GROUPS') return false;
  if (rule.except && matchesAnyApiError([rule.except], error)) return false;
  return rule.on.some((match) =>
    typeof match === 'string'
      ? isApiErrorForTargetContaining(error, match)
      : matchesAnyApiError([match], error),
  );
}

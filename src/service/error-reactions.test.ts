/*
 * Checks the whole way from a list of recorded errors to what the handler does about them. Each
 * case goes through `pickApiError` and then `reactToApiError`, because the two keep separate
 * orders, one of matchers and one of rules, and a change to either can alter the outcome. Cases
 * with two errors put the one that should lose first, or pair it with one of lower rank, so that
 * they test the ranking.
 */
import { expect, test } from 'vitest';
import type { ApiError } from '#src/model/api-error';
import { pickApiError } from './error-matchers';
import { reactToApiError } from './error-reactions';

/**
 * Builds an error from the short name of its kind: "AccessDenied" and "GetSensor" become the type
 * "AccessDeniedException" and the target "fes:v1/GetSensor". The cast keeps the compiler from
 * noticing a misspelt kind, which would then only fit matchers that name no type. `more` is spread
 * last, so it can replace the empty body.
 */
function apiError(kind: string, target: string, more: Partial<ApiError> = {}): ApiError {
  return { type: `${kind}Exception` as ApiError['type'], target: `fes:v1/${target}`, body: {}, ...more };
}
/**
 * The parameter has a capital because it becomes the key under which the matchers look for the
 * text.
 */
const message = (Message: string) => ({ errorBody: { Message } });

/**
 * Shared by two cases: it wins against a refused role, but loses to throttling although it comes
 * first in that list.
 */
const tooManySites = apiError('ServiceQuotaExceeded', 'CreateSite');
const throttled = apiError('Throttling', 'ListUsers');
/**
 * The matcher looks for this whole sentence, so the text has to agree with it to the letter.
 */
const isoClassRefused = message(
  'To update the ISO class, the target asset position must be in a healthy or unknown state.',
);

// Where no `userPoolSource` is given, rules meant for groups are passed over. That is why the same
// refused role ends in a plain "clear" with "GROUPS" and in the general access error without it.
test.each<{ name: string; errors: ApiError[]; userPoolSource?: string; reaction: object }>([
  {
    name: 'a refused session signs out, whatever was asked',
    errors: [apiError('AccessDenied', 'GetSensor', { errorCode: 'INVALID_AUTH_SESSION' })],
    reaction: { next: 'signOut' },
  },
  {
    name: 'a locked project comes before a site that cannot be deleted',
    errors: [apiError('InvalidRequest', 'DeleteSite'), apiError('AccessDenied', 'ListSites')],
    reaction: { next: 'accessDeniedDialog' },
  },
  {
    name: 'a refused action renews the access rights',
    errors: [apiError('AccessDenied', 'GetSensor', message('not yours'))],
    reaction: { next: 'clear', flash: { phrase: 'errors.access_denied' }, isAccessChanged: true },
  },
  {
    name: 'a sensor of another site is told by the search itself',
    errors: [apiError('AccessDenied', 'GetSensor', message('Sensor is not on this site'))],
    reaction: { next: 'clear' },
  },
  {
    name: 'a tapped push whose notification was cleared is no failure',
    errors: [apiError('ResourceNotFound', 'UpdateNotification')],
    reaction: { next: 'clear' },
  },
  {
    name: 'a class that is gone is told by the form that was to change it',
    errors: [apiError('ResourceNotFound', 'asset-class/fans')],
    reaction: { next: 'clear' },
  },
  {
    name: 'a refused ISO class names the position',
    errors: [
      apiError('InvalidRequest', 'UpdateAsset', {
        ...isoClassRefused,
        body: { Asset: { DisplayName: 'Drive end' } },
      }),
    ],
    reaction: {
      next: 'clear',
      flash: {
        phrase: 'position.edit_iso_class_error_unhealthy_status',
        args: { name: 'Drive end' },
      },
    },
  },
  {
    name: 'who renames an asset that has been deleted is told so',
    errors: [apiError('InvalidRequest', 'UpdateAsset', message('The asset was not found.'))],
    reaction: { next: 'clear', flash: { phrase: 'errors.edited_is_gone' } },
  },
  {
    name: 'who renames a gateway that has been deleted is told so',
    errors: [apiError('ResourceNotFound', 'UpdateGateway')],
    reaction: { next: 'clear', flash: { phrase: 'errors.edited_is_gone' } },
  },
  {
    name: 'a refused update without a message is unexpected',
    errors: [apiError('InvalidRequest', 'UpdateAsset')],
    reaction: { next: 'clear', flash: { phrase: 'errors.unexpected' } },
  },
  {
    name: 'the dialog that moves an asset tells its failure itself',
    errors: [apiError('InvalidRequest', 'projects/p/assets/a/parentLocation')],
    reaction: { next: 'clear' },
  },
  {
    name: 'a recalled sensor opens its dialog',
    errors: [apiError('RecalledDevice', 'StartSensorCommissioning')],
    reaction: {
      next: 'recallDialog',
      flash: { phrase: 'sensor.commissioning.recall_msg' },
      isFlashSkippedOnIos: true,
    },
  },
  {
    name: 'a full quota stays on screen while an error further down the list waits',
    errors: [tooManySites, apiError('InvalidRequest', 'CreateUserAccessRoleAssociation')],
    reaction: { next: 'quotaDialog', resourceType: 'location' },
  },
  {
    name: 'throttling comes before a full quota',
    errors: [tooManySites, throttled],
    reaction: { next: 'clear', flash: { phrase: 'errors.invalid_request.throttling' } },
  },
  {
    name: 'a role refused in a project with groups is not shown',
    errors: [apiError('AccessDenied', 'CreateUserAccessRoleAssociation')],
    userPoolSource: 'GROUPS',
    reaction: { next: 'clear' },
  },
  {
    name: 'elsewhere it is an action refused',
    errors: [apiError('AccessDenied', 'CreateUserAccessRoleAssociation')],
    reaction: { next: 'clear', flash: { phrase: 'errors.access_denied' }, isAccessChanged: true },
  },
])('$name', ({ errors, userPoolSource, reaction }) => {
  // The matcher that picks an error need not be the one that decides the reaction. A sensor on
  // another site is picked through `anyAccessDenied`, but the rule for that matcher makes an
  // exception of it, and a later rule clears it without a flash.
  const picked = pickApiError(errors);
  // If nothing were picked, `undefined` would be compared and the case would fail. `toEqual`
  // overlooks keys that are undefined, but an additional flash or log line makes it fail.
  expect(picked && reactToApiError(picked, userPoolSource)).toEqual(reaction);
});

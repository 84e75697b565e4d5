import { useEffect } from 'react';
import { loadRights } from '#src/access/load-rights';
import { useCurrentLocation, useRootLocation } from '#src/access/use-locations';
import { legacyCredentialsKey } from '#src/model/app-config';
import { answerInTime } from '#src/platform/answer-in-time';
import { isIos } from '#src/platform/phone-shell';
import { getHistory } from '#src/routing/hash-history';
import { pickApiError } from '#src/service/error-matchers';
import { type ErrorReaction, reactToApiError } from '#src/service/error-reactions';
import { readText } from '#src/service/service-errors';
import { useEventCallback } from '#src/shared/use-event-callback';
import { showError } from '#src/store/flash-messages';
import { secretAnswerLimit, secureStorage } from '#src/store/secure-storage';
import { clearApiErrors } from '#src/store/slices/api-errors';
import { signOut } from '#src/store/slices/identity';
import { useAppDispatch, useAppSelector } from '#src/store/store';
import { ServiceQuotaModal } from '#src/widgets/dialogs/service-quota-modal';
import { AccessDeniedModal } from './access-denied-modal';
import { LocationDenied } from './location-denied';
import { RecallModal } from './recall-modal';

/**
 * Tells the user what the service has refused. Of several errors one is picked; its dialog stays for as long as
 * the error does.
 */
export function ApiErrorHandler() {
  const dispatch = useAppDispatch();
  const places = [useCurrentLocation(), useRootLocation()];
  const errorCount = useAppSelector(({ apiErrors }) => apiErrors.length);
  const error = useAppSelector(({ apiErrors }) => pickApiError(apiErrors));
  const userPoolSource = useAppSelector(({ project }) => project?.UserPoolSource);
  const reaction = error && reactToApiError(error, userPoolSource);
  const clear = () => void dispatch(clearApiErrors());

  const react = useEventCallback(({ flash, ...reaction }: ErrorReaction) => {
    if (flash && !(reaction.isFlashSkippedOnIos && isIos())) void showError(flash.phrase, flash.args);
    if (reaction.log) console.error(reaction.log);
    if (reaction.next === 'clear') clear();
    if (reaction.next === 'signOut') void leave();
    if (reaction.isAccessChanged) {
      const open = places.flatMap((place) => (place && !place.Restricted ? place.Id : []));
      for (const id of new Set(open)) loadRights(dispatch, id, false);
    }
  });
  // Unsaved changes may hold the sign-out back, and the user stay: every further refusal then leads there again.
  const attempt = reaction?.next === 'signOut' && errorCount;
  // biome-ignore lint/correctness/useExhaustiveDependencies: an error is reacted to once, however often this renders.
  useEffect(() => {
    if (reaction) react(reaction);
  }, [error, attempt]);

  async function leave() {
    // Whoever still has the credentials of an older version signs in anew at once.
    const credentials = answerInTime(secureStorage.get(legacyCredentialsKey), secretAnswerLimit);
    const isLegacyUser = Boolean(await credentials.catch(() => undefined));
    if (isLegacyUser) dispatch(signOut());
    getHistory().push(isLegacyUser ? '/' : '/signout');
  }

  const sitePath = readText(error?.body, 'SitePath');
  switch (reaction?.next) {
    case 'accessDeniedDialog':
      return sitePath ? <LocationDenied sitePath={sitePath} /> : <AccessDeniedModal />;
    case 'recallDialog':
      return <RecallModal sensorType={readText(error?.body, 'SensorType')} onDismiss={clear} />;
    case 'quotaDialog':
      return (
        reaction.resourceType && <ServiceQuotaModal resourceType={reaction.resourceType} onDismiss={clear} />
      );
    default:
      return null;
  }
}

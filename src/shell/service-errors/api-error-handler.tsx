import { useEffect } from 'react';
import { loadRights } from '../../access/load-rights';
import { useCurrentLocation } from '../../access/use-locations';
import { legacyCredentialsKey } from '../../model/app-config';
import { isIos } from '../../platform/phone-shell';
import { getHistory } from '../../routing/hash-history';
import { pickApiError } from '../../service/error-matchers';
import { type ErrorReaction, reactToApiError } from '../../service/error-reactions';
import { readText } from '../../service/service-errors';
import { useEventCallback } from '../../shared/use-event-callback';
import { showError } from '../../store/flash-messages';
import { secureStorage } from '../../store/secure-storage';
import { clearApiErrors } from '../../store/slices/api-errors';
import { signOut } from '../../store/slices/identity';
import { useAppDispatch, useAppSelector } from '../../store/store';
import { ServiceQuotaModal } from '../../widgets/dialogs/service-quota-modal';
import { AccessDeniedModal } from './access-denied-modal';
import { LocationDenied } from './location-denied';
import { RecallModal } from './recall-modal';

/**
 * Tells the user what the service has refused. Of several errors one is picked; its dialog stays for as long as
 * the error does.
 */
export function ApiErrorHandler() {
  const dispatch = useAppDispatch();
  const location = useCurrentLocation();
  const error = useAppSelector(({ apiErrors }) => pickApiError(apiErrors));
  const userPoolSource = useAppSelector(({ project }) => project?.UserPoolSource);
  const reaction = error && reactToApiError(error, userPoolSource);
  const clear = () => void dispatch(clearApiErrors());

  const react = useEventCallback(({ flash, ...reaction }: ErrorReaction) => {
    if (flash && !(reaction.isFlashSkippedOnIos && isIos())) void showError(flash.phrase, flash.args);
    if (reaction.log) console.error(reaction.log);
    if (reaction.next === 'clear') clear();
    if (reaction.next === 'signOut') void leave();
    if (reaction.isAccessChanged && location) loadRights(dispatch, location.Id, false);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: an error is reacted to once, however often this renders.
  useEffect(() => {
    if (reaction) react(reaction);
  }, [error]);

  async function leave() {
    // Whoever still has the credentials of an older version signs in anew at once.
    const isLegacyUser = Boolean(await secureStorage.get(legacyCredentialsKey));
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

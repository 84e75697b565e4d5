import { useEffect } from 'react';
import { legacyCredentialsKey } from '../../model/app-config';
import { toSitePath } from '../../model/identifiers';
import { isIos } from '../../platform/phone-shell';
import { getHistory } from '../../routing/hash-history';
import { pickApiError } from '../../service/error-matchers';
import { reactToApiError } from '../../service/error-reactions';
import { getCurrentUserRequest } from '../../service/requests/project';
import { type ApiError, readText } from '../../service/service-errors';
import { useEventCallback } from '../../shared/use-event-callback';
import { showError } from '../../store/flash-messages';
import { secureStorage } from '../../store/secure-storage';
import { setAccessRights } from '../../store/slices/access-rights';
import { clearApiErrors } from '../../store/slices/api-errors';
import { signOut } from '../../store/slices/identity';
import { useAppDispatch, useAppSelector } from '../../store/store';
import { useCurrentLocation } from '../access/locations';
import { ServiceQuotaModal } from '../widgets/service-quota-modal';
import { AccessDeniedModal } from './access-denied-modal';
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

  const react = useEventCallback((picked: ApiError) => {
    const { flash, isFlashSkippedOnIos, log, next, isAccessChanged } = reactToApiError(
      picked,
      userPoolSource,
    );
    if (flash && !(isFlashSkippedOnIos && isIos())) void showError(flash.phrase, flash.args);
    if (log) console.error(log);
    if (next === 'clear') clear();
    if (next === 'signOut') void leave();
    if (isAccessChanged && location) refreshAccessRights(location.Id).catch(() => {});
  });
  useEffect(() => {
    if (error) react(error);
  }, [error, react]);

  async function leave() {
    // Whoever still has the credentials of an older version signs in anew at once.
    const isLegacyUser = Boolean(await secureStorage.get(legacyCredentialsKey));
    if (isLegacyUser) dispatch(signOut());
    getHistory().push(isLegacyUser ? '/' : '/signout');
  }

  async function refreshAccessRights(currentLocationId: string) {
    const request = getCurrentUserRequest({ SitePath: toSitePath(currentLocationId) });
    const { data } = await request.doRequest();
    dispatch(setAccessRights({ currentLocationId, accessRights: data.AccessRights }));
  }

  switch (reaction?.next) {
    case 'accessDeniedDialog':
      return <AccessDeniedModal />;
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

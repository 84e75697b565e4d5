/*
 * Deletes a location once a confirmation word is typed, or explains that it can't be deleted.
 * Children known to the store lead straight to the explanation; otherwise the request is sent, and
 * an INVALID_REQUEST answer turns the open dialog into the explanation. An answer may arrive after
 * the dialog has gone, so the callbacks check that it is still mounted before they close or change
 * it.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ApiErrorType } from '#src/model/api-error';
import { toSitePath } from '#src/model/identifiers';
import type { LocationRecord } from '#src/model/records';
import { deleteSiteRequest } from '#src/service/requests/locations';
import { getErrorType } from '#src/service/service-errors';
import { useIsMounted } from '#src/shared/use-is-mounted';
import { showError } from '#src/store/flash-messages';
import { useAppSelector } from '#src/store/store';
import { AppModal } from '#src/widgets/dialogs/app-modal';
import { useConfirmRequest } from '#src/widgets/dialogs/use-confirm-request';
import { withSubject } from '#src/widgets/dialogs/with-subject';
import { ConfirmationWordField } from '#src/widgets/fields/confirmation-word-field';
import { reloadAfterRefusal } from '../../sites/site-requests';
import { Consequence } from '../consequence';

export const DeleteLocationModal = withSubject('location', Dialog);

/** Only an empty location can go. Of assets and gateways in it only the service knows. */
function Dialog({ location, onDismiss }: { location: LocationRecord; onDismiss: () => void }) {
  const { t } = useTranslation();
  const isMounted = useIsMounted();
  // A missing list and an empty one both count as having no children.
  const hasChildren = useAppSelector(({ locations }) =>
    Boolean(locations.locationChildren[location.Id]?.length),
  );
  // Nothing sets this back to false, so a refused dialog doesn't return to the question.
  const [isRefused, setRefused] = useState(false);
  const [isConfirmed, setConfirmed] = useState(false);
  const values = { name: location.DisplayName };
  const word = t('hierarchy.modals.delete.confirm_placeholder');

  // Once the user has closed the dialog, a late answer mustn't dismiss a second time.
  const close = () => isMounted.current && onDismiss();
  // No `onDismiss` is passed here: the callbacks decide about closing, since a refusal has to keep
  // the dialog open.
  const { loading, onConfirm } = useConfirmRequest({
    request: deleteSiteRequest({ Path: toSitePath(location.Id) }),
    successPhrase: 'hierarchy.modals.delete.success',
    successArgs: values,
    onSuccess: close,
    onError(error) {
      reloadAfterRefusal(error);
      // Errors of another type close the dialog. A refusal stays to be explained in place.
      if (getErrorType(error) !== ApiErrorType.INVALID_REQUEST) close();
      else if (isMounted.current) setRefused(true);
      // Whoever has closed the dialog meanwhile must still learn of it.
      else void showError('hierarchy.modals.delete_failed.text');
    },
  });

  if (hasChildren || isRefused) {
    // The question below has no key, so this one makes React mount a new dialog instead of passing
    // new props to the open one.
    return (
      <AppModal
        key="failed"
        data-cy="location-delete-failed"
        header={t('hierarchy.modals.delete_failed.title', values)}
        confirmText={t('common.ok')}
        onConfirm={onDismiss}
        onDismiss={onDismiss}
      >
        {t('hierarchy.modals.delete_failed.text')}
      </AppModal>
    );
  }
  return (
    <AppModal
      data-cy="location-delete"
      header={t('hierarchy.modals.delete.title', values)}
      cancelText={t('common.cancel')}
      confirmText={t('common.delete')}
      confirmDisabled={!isConfirmed}
      confirmLoading={loading}
      onConfirm={onConfirm}
      onDismiss={onDismiss}
    >
      <Consequence
        subtitle="hierarchy.modals.delete.subtitle"
        note="hierarchy.modals.delete.note"
        values={values}
        type="warning"
      >
        <ConfirmationWordField
          data-cy="delete-confirm-input"
          label={t('hierarchy.modals.delete.confirm_text', { word })}
          word={word}
          comparison="anyCase"
          autoFocus
          disabled={loading}
          onMatchChange={setConfirmed}
        />
      </Consequence>
    </AppModal>
  );
}

/*
 * Presents the move of a location without carrying it out. The confirm button is permanently
 * disabled and has no handler, and the select for the new parent is disabled and has no options.
 * Dismissing is therefore the only way out, and no state is kept.
 */
import { useTranslation } from 'react-i18next';
import type { LocationRecord } from '#src/model/records';
import { AppModal } from '#src/widgets/dialogs/app-modal';
import { withSubject } from '#src/widgets/dialogs/with-subject';
import { FormField, Select } from '#src/widgets/kit-facade';
import { Consequence } from '../consequence';

export const MoveLocationModal = withSubject('location', Dialog);

/** The service has no operation that moves a location, so there is no parent to choose and nothing to confirm. */
function Dialog({ location, onDismiss }: { location: LocationRecord; onDismiss: () => void }) {
  const { t } = useTranslation();
  // `Consequence` is given the keys of its texts, not the translated texts, so it needs these
  // values as well as the header does.
  const values = { name: location.DisplayName };
  return (
    <AppModal
      data-cy="location-move"
      header={t('hierarchy.modals.move.title', values)}
      cancelText={t('common.cancel')}
      confirmText={t('common.move')}
      confirmDisabled
      onDismiss={onDismiss}
    >
      <Consequence
        subtitle="hierarchy.modals.move.subtitle"
        note="hierarchy.modals.move.note"
        values={values}
        type="info"
      >
        <FormField
          label={t('hierarchy.modals.move.new_location')}
          description={t('hierarchy.modals.move.new_location_subtitle')}
          constraintText={t('hierarchy.modals.move.no_parent')}
          stretch
        >
          <Select selectedOption={null} options={[]} disabled />
        </FormField>
      </Consequence>
    </AppModal>
  );
}

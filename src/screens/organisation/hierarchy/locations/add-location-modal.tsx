/*
 * Creates a location beneath a given parent. The user picks one of the enabled levels below the
 * parent's and types a name, while the shared site form holds the name, the address and the other
 * fields to send. Confirming makes a path from the root location and sends the create request. The
 * button waits for a level, a name that isn't blank and the end of a running lookup.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useRootLocation } from '#src/access/use-locations';
import { enabledLevelsBelow } from '#src/model/hierarchy-levels';
import type { LocationRecord } from '#src/model/records';
import { createSiteRequest } from '#src/service/requests/locations';
import { showSuccess } from '#src/store/flash-messages';
import { useAppSelector } from '#src/store/store';
import { ResponsiveModal } from '#src/widgets/dialogs/responsive-modal';
import { useConfirmRequest } from '#src/widgets/dialogs/use-confirm-request';
import { withSubject } from '#src/widgets/dialogs/with-subject';
import { ResponsiveFormField } from '#src/widgets/fields/responsive-form-field';
import { ResponsiveSelect } from '#src/widgets/fields/responsive-select';
import { SpaceBetween } from '#src/widgets/kit-facade';
import { SiteAddressFields } from '../../sites/site-address-fields';
import { newSitePath, reloadAfterRefusal } from '../../sites/site-requests';
import { useSiteForm } from '../../sites/use-site-form';
import { levelName } from '../levels/level-rules';
import { NameField } from '../name-field';

export const AddLocationModal = withSubject('parentLocation', Dialog);

function Dialog({ parentLocation, onDismiss }: { parentLocation: LocationRecord; onDismiss: () => void }) {
  const { t } = useTranslation();
  const root = useRootLocation();
  const configuration = useAppSelector(({ project }) => project?.LocationHierarchyConfiguration);
  // The select works with strings, so `value` carries the level as text while `level` keeps it as
  // it came: level 5 is picked as "5" but sent as 5.
  const choices = enabledLevelsBelow(parentLocation.HierarchyLevel, configuration).map((row) => ({
    level: row.Level,
    value: String(row.Level),
    label: levelName(t, row),
  }));
  const [chosenValue, setChosenValue] = useState<string>();
  // Looked up on each render, so a picked level that drops out of the choices becomes undefined
  // and disables the button again.
  const chosen = choices.find(({ value }) => value === chosenValue);
  const { name, setName, isLookingUp, address, fields } = useSiteForm();

  function add(Path: string) {
    // `fields` comes last, so a key it shared with the ones before it would win.
    const Site = { Path, ParentId: parentLocation.Id, HierarchyLevel: chosen?.level, ...fields };
    return createSiteRequest({ Site }).doRequest();
  }
  // Without a root location there is nothing to build a path from, so no request is handed over.
  // The path is made inside `doRequest`, so each call makes its own.
  const { loading, onConfirm } = useConfirmRequest({
    request: root && { doRequest: () => add(newSitePath(root)) },
    onSuccess({ data }) {
      // The message tells what the service answered, not what was typed. The answer's level is
      // matched against the choices to find its label, and a level not among them gives an empty
      // text.
      const { DisplayName = '', HierarchyLevel } = data.Site;
      const level = choices.find((choice) => choice.level === HierarchyLevel)?.label ?? '';
      void showSuccess('hierarchy.modals.add.success', { location: DisplayName, level });
    },
    onError: reloadAfterRefusal,
    onDismiss,
  });

  return (
    <ResponsiveModal
      data-cy="location-edit"
      header={t('hierarchy.modals.add.title')}
      cancelText={t('common.cancel')}
      confirmText={t('common.add')}
      confirmDisabled={!chosen || !name.trim() || isLookingUp}
      confirmLoading={loading}
      onConfirm={onConfirm}
      onDismiss={onDismiss}
    >
      <SpaceBetween size="l">
        <ResponsiveFormField
          label={t('hierarchy.modals.add.level')}
          description={t('hierarchy.modals.add.level_description')}
          stretch
        >
          <ResponsiveSelect
            data-cy="level-select"
            placeholder={t('hierarchy.modals.add.level_placeholder')}
            options={choices}
            selectedOption={chosen}
            onChange={({ detail }) => setChosenValue(detail.selectedOption.value)}
          />
        </ResponsiveFormField>
        <NameField
          label={t('hierarchy.modals.add.location')}
          description={t('hierarchy.modals.add.location_description')}
          value={name}
          onChange={setName}
        />
      </SpaceBetween>
      <SiteAddressFields {...address} />
    </ResponsiveModal>
  );
}

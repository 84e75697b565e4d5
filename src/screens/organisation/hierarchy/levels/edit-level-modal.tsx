/*
 * Asks for a new name of one hierarchy level and sends it. The name lives in the dialog until it
 * is confirmed; then the change is made from freshly fetched levels, and a message follows if it
 * worked.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { HierarchyLevelRow } from '#src/model/hierarchy-levels';
import { showSuccess } from '#src/store/flash-messages';
import { AppModal } from '#src/widgets/dialogs/app-modal';
import { useConfirmRequest } from '#src/widgets/dialogs/use-confirm-request';
import { withSubject } from '#src/widgets/dialogs/with-subject';
import { NameField } from '../name-field';
import { changeLevel } from './change-level';
import { levelName } from './level-rules';

export const EditLevelModal = withSubject('level', Dialog);

function Dialog({ level, onDismiss }: { level: HierarchyLevelRow; onDismiss: () => void }) {
  const { t } = useTranslation();
  const [name, setName] = useState(level.Name);
  const { loading, onConfirm } = useConfirmRequest({
    request: { doRequest: (sendNext) => changeLevel(level.Level, { Name: name }, sendNext) },
    onSuccess(isDone) {
      // A failed change resolves to false instead of rejecting, so it ends up here as well.
      if (isDone)
        void showSuccess('hierarchy.modals.edit.success_level', { level: levelName(t, level), name });
    },
    onDismiss,
  });

  return (
    <AppModal
      data-cy="level-edit"
      header={t('hierarchy.modals.edit.title', { name: t('hierarchy.level_number', { level: level.Level }) })}
      cancelText={t('common.cancel')}
      confirmText={t('common.update')}
      confirmDisabled={!name.trim() || name === level.Name}
      confirmLoading={loading}
      onConfirm={onConfirm}
      onDismiss={onDismiss}
    >
      <NameField
        label={t('hierarchy.modals.edit.new_name')}
        description={t('hierarchy.modals.edit.new_name_subtitle')}
        value={name}
        onChange={setName}
      />
    </AppModal>
  );
}

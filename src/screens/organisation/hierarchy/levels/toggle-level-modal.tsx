/*
 * Asks for a typed word before a hierarchy level is disabled. The confirm button is held back
 * until the word field reports a match; confirming then hands the level to the caller's
 * `disableLevel` and dismisses the dialog. No request is made here, so there is no loading or
 * failure state.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { HierarchyLevelRow } from '#src/model/hierarchy-levels';
import { AppModal } from '#src/widgets/dialogs/app-modal';
import { withSubject } from '#src/widgets/dialogs/with-subject';
import { ConfirmationWordField } from '#src/widgets/fields/confirmation-word-field';
import { Consequence } from '../consequence';

interface ToggleLevelModalProps {
  level: HierarchyLevelRow;
  disableLevel: (level: HierarchyLevelRow) => void;
  onDismiss: () => void;
}

export const ToggleLevelModal = withSubject('level', Dialog);

function Dialog({ level, disableLevel, onDismiss }: ToggleLevelModalProps) {
  const { t } = useTranslation();
  const [isConfirmed, setConfirmed] = useState(false);
  // One translated string goes into both the label and the comparison, so the word the user is
  // told to type is the word that counts, in whatever language.
  const word = t('hierarchy.modals.toggle.confirm_placeholder');
  const values = { level: level.Level };
  return (
    <AppModal
      data-cy="level-toggle"
      header={t('hierarchy.modals.toggle.title_disable', values)}
      cancelText={t('common.cancel')}
      confirmText={t('hierarchy.modals.toggle.confirm_button')}
      confirmDisabled={!isConfirmed}
      onConfirm={() => {
        disableLevel(level);
        // Doesn't wait for `disableLevel`, which returns nothing to wait for.
        onDismiss();
      }}
      onDismiss={onDismiss}
    >
      <Consequence
        subtitle="hierarchy.modals.toggle.subtitle"
        note="hierarchy.modals.toggle.note"
        values={values}
        type="warning"
      >
        <ConfirmationWordField
          data-cy="confirm-input"
          label={t('hierarchy.modals.toggle.confirm_text', { word })}
          word={word}
          comparison="anyCase"
          autoFocus
          onMatchChange={setConfirmed}
        />
      </Consequence>
    </AppModal>
  );
}

import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useAccessRight, useWriteDisabled } from '#src/access/use-access-right';
import { useAppContext } from '#src/context/app-context';
import { TranslatedText } from '#src/i18n/translated-text';
import type { PositionRecord } from '#src/model/records';
import type { VibrationIsoProperties } from '#src/model/wire-records';
import { changePosition } from '#src/service/change-stored';
import { showSuccess } from '#src/store/flash-messages';
import { ExternalLink } from '#src/widgets/buttons/external-link';
import { LinkButton } from '#src/widgets/buttons/plain-buttons';
import { AppModal } from '#src/widgets/dialogs/app-modal';
import { useCloseOnBack } from '#src/widgets/dialogs/use-close-on-back';
import { RadioGroup, SpaceBetween } from '#src/widgets/kit-facade';
import styles from './tabs.module.css';

/** The texts by the muted threshold. Muted alarms take the warnings with them. */
const mutedTexts = {
  ALARM: {
    note: 'position.position_note.alarm_text',
    offer: 'position.position_note.alarm_unmute_text',
    header: 'position.position_note.alarm_unmute_modal_header',
    question: 'position.position_note.alarm_unmute_modal_question',
    success: 'position.position_note.alarm_warning_unmuted_success_message',
  },
  WARNING: {
    note: 'position.position_note.warning_text',
    offer: 'position.position_note.warning_unmute_text',
    header: 'position.position_note.warning_unmute_modal_header',
    question: 'position.position_note.warning_unmute_modal_question',
    success: 'position.position_note.warning_unmuted_success_message',
  },
};

/** Says that the thresholds of the position's class raise nothing at present, and offers to end that. */
export function PositionNote({ position }: { position: PositionRecord }) {
  const { t } = useTranslation();
  const { helpLinks } = useAppContext().brandConfig;
  const mayWrite = useAccessRight('WRITE', 'ASSET');
  const [isAsking, setAsking] = useState(false);
  const { IsMuted, MutedThreshold } = position.ModelProperties?.VibrationISOProperties ?? {};
  if (!IsMuted || (MutedThreshold !== 'ALARM' && MutedThreshold !== 'WARNING')) return null;

  const texts = mutedTexts[MutedThreshold];
  return (
    <div className={styles.note} data-cy="position-note">
      <div data-cy="muted-message">
        <TranslatedText
          i18nKey={texts.note}
          components={{ ExternalLink: <ExternalLink href={t(helpLinks.documentationHomeTrl)} /> }}
        />
      </div>
      {mayWrite && (
        <div data-cy="unmute-message">
          <TranslatedText
            i18nKey={texts.offer}
            components={{
              UnmuteButton: <LinkButton data-cy="unmute-button" onClick={() => setAsking(true)} />,
            }}
          />
        </div>
      )}
      {isAsking && (
        <UnmuteModal position={position} muted={MutedThreshold} onDismiss={() => setAsking(false)} />
      )}
    </div>
  );
}

interface UnmuteModalProps {
  position: PositionRecord;
  muted: keyof typeof mutedTexts;
  onDismiss: () => void;
}

function UnmuteModal({ position, muted, onDismiss }: UnmuteModalProps) {
  const { t } = useTranslation();
  const isWriteDisabled = useWriteDisabled('ASSET');
  const [resumed, setResumed] = useState('alarms_and_warnings');
  const texts = mutedTexts[muted];
  useCloseOnBack(onDismiss);

  function confirm() {
    onDismiss();
    const keepsWarningsMuted = resumed === 'alarms';
    const VibrationISOProperties: VibrationIsoProperties = keepsWarningsMuted
      ? { IsMuted: true, MutedThreshold: 'WARNING' }
      : { IsMuted: false };
    const success = keepsWarningsMuted
      ? 'position.position_note.alarm_unmuted_success_message'
      : texts.success;
    changePosition(position, ({ DisplayName }) => ({
      DisplayName,
      ModelProperties: { VibrationISOProperties },
    }))
      .doRequest()
      // The request has reported its failure itself.
      .then(
        () => showSuccess(success),
        () => {},
      );
  }

  return (
    <AppModal
      header={t(texts.header)}
      cancelText={t('common.cancel')}
      confirmText={t('common.confirm')}
      confirmDisabled={isWriteDisabled}
      data-cy="unmute-threshold-alerts-modal"
      onConfirm={confirm}
      onDismiss={onDismiss}
    >
      <SpaceBetween size="m">
        <div>{t(texts.question)}</div>
        {muted === 'ALARM' && (
          <RadioGroup
            value={resumed}
            items={[
              {
                value: 'alarms_and_warnings',
                label: t('position.position_note.alarm_unmute_modal_radio_alarms_and_warnings'),
              },
              { value: 'alarms', label: t('position.position_note.alarm_unmute_modal_radio_alarms') },
            ]}
            ariaLabel={t(texts.question)}
            onChange={({ detail }) => setResumed(detail.value)}
          />
        )}
      </SpaceBetween>
    </AppModal>
  );
}

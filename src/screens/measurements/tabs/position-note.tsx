/*
 * Shows a note while a position's alarms or warnings are muted and lets users with write access
 * resume them. `PositionNote` decides whether there is anything to say, `MutedNote` shows it and
 * remembers the open question, and `UnmuteModal` asks and sends the change. What was muted when
 * the question was asked is kept as state, apart from the live value in the props. The success
 * message goes through the store, so it appears even though the dialog has closed by then.
 */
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
  const { IsMuted, MutedThreshold } = position.ModelProperties?.VibrationISOProperties ?? {};
  // A muted position with any other threshold, or none, gets no note, as there are texts for these
  // two only. The check also narrows the type for `MutedNote`.
  if (!IsMuted || (MutedThreshold !== 'ALARM' && MutedThreshold !== 'WARNING')) return null;
  // The key gives each position its own state, so a question opened for one position can't stay
  // open for the next. When the muting ends, the note is unmounted and the open question goes with
  // it.
  return <MutedNote key={position.Id} position={position} muted={MutedThreshold} />;
}

/**
 * `muted` is the live value in `MutedNote`, but the value at the time of asking in `UnmuteModal`.
 */
interface MutedPosition {
  position: PositionRecord;
  muted: keyof typeof mutedTexts;
}

function MutedNote({ position, muted }: MutedPosition) {
  const { t } = useTranslation();
  const { helpLinks } = useAppContext().brandConfig;
  // Without this right the offer is hidden, while the note itself stays readable.
  const mayWrite = useAccessRight('WRITE', 'ASSET');
  // The question stays as it was asked, also when a colleague resumes a part of it meanwhile.
  const [asked, setAsked] = useState<typeof muted>();
  const texts = mutedTexts[muted];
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
              UnmuteButton: <LinkButton data-cy="unmute-button" onClick={() => setAsked(muted)} />,
            }}
          />
        </div>
      )}
      {asked && <UnmuteModal position={position} muted={asked} onDismiss={() => setAsked(undefined)} />}
    </div>
  );
}

function UnmuteModal({ position, muted, onDismiss }: MutedPosition & { onDismiss: () => void }) {
  const { t } = useTranslation();
  const isWriteDisabled = useWriteDisabled('ASSET');
  // The radio buttons are shown for 'ALARM' only. For 'WARNING' this initial value stays as it is,
  // and confirming ends the muting altogether.
  const [resumed, setResumed] = useState('alarms_and_warnings');
  const texts = mutedTexts[muted];
  useCloseOnBack(onDismiss);

  // Resuming the alarms alone doesn't clear the muting but lowers it to 'WARNING'. Example:
  // 'ALARM' with the choice 'alarms' sends `IsMuted: true` and `MutedThreshold: 'WARNING'`; with
  // the other choice it sends `IsMuted: false` alone.
  function confirm() {
    onDismiss();
    const keepsWarningsMuted = resumed === 'alarms';
    const VibrationISOProperties: VibrationIsoProperties = keepsWarningsMuted
      ? { IsMuted: true, MutedThreshold: 'WARNING' }
      : { IsMuted: false };
    // The texts of `muted` fit only when everything is resumed, so the partial case needs a
    // message of its own.
    const success = keepsWarningsMuted
      ? 'position.position_note.alarm_unmuted_success_message'
      : texts.success;
    // `DisplayName` is taken from the record that the callback receives and not from `position`,
    // so a name changed in the meantime isn't overwritten with an older one.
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

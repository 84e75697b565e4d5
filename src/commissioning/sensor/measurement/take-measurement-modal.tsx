/*
 * Shows the dialog in which a touch makes the sensor measure. The exported component puts the
 * inner one inside NfcGate; the inner one passes a tag from useNfcScreen on to takeMeasurement.
 * While that runs, it reports its stage through setStage, and the stage decides whether the prompt
 * or the progress view is drawn. The outcome then either closes the dialog or brings the prompt
 * back for another touch.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '#src/context/app-context';
import { isIos } from '#src/platform/phone-shell';
import { preventOverlayDismiss } from '#src/shared/prevent-overlay-dismiss';
import { AppModal } from '#src/widgets/dialogs/app-modal';
import { StatusIndicator } from '#src/widgets/kit-facade';
import { NfcGate } from '../touch/nfc-gate';
import { TouchProgress } from '../touch/touch-progress';
import { TouchPrompt } from '../touch/touch-prompt';
import { useNfcScreen } from '../touch/use-nfc-screen';
import { useSlipNotice } from '../touch/use-slip-notice';
import { type MeasurementStage, takeMeasurement } from './take-measurement';

interface DismissProps {
  onDismiss: () => void;
}

/** Makes the sensor that the phone is held to measure now. */
export function TakeMeasurementModal({ onDismiss }: DismissProps) {
  return (
    <NfcGate onDismiss={onDismiss}>
      <TakeMeasurementNfcModal onDismiss={onDismiss} />
    </NfcGate>
  );
}

/**
 * The NFC hook is called here and not in the exported component, so it starts only once NfcGate
 * renders its children.
 */
function TakeMeasurementNfcModal({ onDismiss }: DismissProps) {
  const { t } = useTranslation();
  const { brandConfig } = useAppContext();
  const [stage, setStage] = useState<MeasurementStage>();
  const [errorMessage, setSlipped] = useSlipNotice();

  const close = useNfcScreen({
    prompt: 'sensor.nfc_instructions.no_nfc_help',
    onDismiss,
    async onTag(tag, screen) {
      setSlipped(false);
      const outcome = await takeMeasurement(tag, brandConfig, screen, setStage);
      // 'slipped' and 'nothing' don't return here: clearing the stage below swaps the progress
      // view for the prompt again.
      if (outcome === 'initiated' || outcome === 'otherModel') return close();
      setStage(undefined);
      // After 'nothing' this passes false, so the prompt comes back without a warning.
      setSlipped(outcome === 'slipped');
    },
  });
  // Must stay below the hooks, which React needs in the same order on every render. Tags are still
  // handled on iOS, though nothing is drawn here.
  if (isIos()) return null;

  return (
    <AppModal
      header={t('sensor.initiate_measurement_header')}
      noFooter
      onDismiss={(event) => preventOverlayDismiss(event) && close()}
    >
      {stage ? (
        <MeasurementProgress isDone={stage === 'initiated'} />
      ) : (
        <TouchPrompt>
          <div>{t('sensor.nfc_instructions.no_nfc_help')}</div>
          {errorMessage && <StatusIndicator type="warning">{errorMessage}</StatusIndicator>}
        </TouchPrompt>
      )}
    </AppModal>
  );
}

function MeasurementProgress({ isDone }: { isDone: boolean }) {
  const { t } = useTranslation();
  return (
    <TouchProgress
      label={t('sensor.command_progress.progress_bar_label_executing_command')}
      description={isDone ? '' : t('sensor.nfc_instructions.dont_move_phone')}
      value={isDone ? 100 : 30}
      additionalInfo={t(
        isDone ? 'sensor.command_progress.remove_phone' : 'sensor.command_progress.initiating_measurement',
      )}
      status={isDone ? 'success' : 'in-progress'}
      resultText={t('sensor.initiate_measurement_success')}
    />
  );
}

/*
 * Shows the dialog that looks up a touched sensor. The exported component puts the inner one
 * inside NfcGate, and the inner one gives the tag to searchSensor together with the brand, the
 * location setting and the screen's signal. The outcome becomes two pieces of state, found and
 * failure, from which the dialog chooses between prompt, success and error. A found sensor goes to
 * the caller through onSuccess.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useHasLocationHierarchy } from '#src/access/use-has-location-hierarchy';
import { useAppContext } from '#src/context/app-context';
import type { SensorRecord } from '#src/model/records';
import { isIos } from '#src/platform/phone-shell';
import { preventOverlayDismiss } from '#src/shared/prevent-overlay-dismiss';
import { AppModal } from '#src/widgets/dialogs/app-modal';
import { Box, StatusIndicator } from '#src/widgets/kit-facade';
import { NfcGate } from '../touch/nfc-gate';
import { TouchPrompt } from '../touch/touch-prompt';
import { useNfcScreen } from '../touch/use-nfc-screen';
import { searchSensor } from './search-sensor';

interface SearchProps {
  /** The dialog stays open: it goes with the page that the caller leaves. */
  onSuccess: (sensor: SensorRecord) => void;
  onDismiss: () => void;
}

/** Finds the position of the sensor that the phone is held to. */
export function ScanSensorByNFCModal(props: SearchProps) {
  return (
    <NfcGate onDismiss={props.onDismiss}>
      <SensorNfcSearchModal {...props} />
    </NfcGate>
  );
}

function SensorNfcSearchModal({ onSuccess, onDismiss }: SearchProps) {
  const { t } = useTranslation();
  const { brandConfig } = useAppContext();
  const hasLocations = useHasLocationHierarchy();
  const [isFound, setFound] = useState(false);
  // A text key, translated in Result. While it is undefined and nothing is found, the touch prompt
  // shows.
  const [failure, setFailure] = useState<string>();

  const close = useNfcScreen({
    prompt: 'sensor_nfc_search.scan.start',
    onDismiss,
    async onTag(tag, screen) {
      const outcome = await searchSensor(tag, { brandConfig, hasLocations, screen });
      if (outcome.kind === 'found') {
        // Set before the caller is told, so the dialog can show success and the request to remove
        // the phone while it stays open. A failure from an earlier touch may still be stored; the
        // rendering below checks isFound first and hides it.
        setFound(true);
        onSuccess(outcome.sensor);
      }
      // An outcome without a message leaves the failure of an earlier touch on display.
      if ('message' in outcome) setFailure(outcome.message);
      // Another model closes the dialog on every platform. 'notFound' closes it on iOS alone,
      // where this component draws nothing; elsewhere the dialog stays open, so the sensor can be
      // touched again or the user can cancel.
      if (outcome.kind === 'otherModel' || (outcome.kind === 'notFound' && isIos())) close();
    },
  });
  // Has to follow the hooks, so that their order is the same on every render.
  if (isIos()) return null;

  return (
    <AppModal
      header={t('sensor_nfc_search.scan.title')}
      noFooter={isFound || !failure}
      confirmText={t('common.cancel')}
      onConfirm={close}
      onDismiss={(event) => preventOverlayDismiss(event) && close()}
    >
      <div role="status">
        {isFound && <Result type="success" detail="sensor_nfc_search.scan.remove_phone" />}
        {!isFound && failure && <Result type="error" detail={failure} />}
      </div>
      {!isFound && !failure && <TouchPrompt>{t('sensor_nfc_search.scan.start')}</TouchPrompt>}
    </AppModal>
  );
}

/**
 * The heading depends on the type alone; detail is a text key that adds the specific explanation
 * or the next step.
 */
function Result({ type, detail }: { type: 'success' | 'error'; detail: string }) {
  const { t } = useTranslation();
  const isSuccess = type === 'success';
  return (
    <div data-cy={isSuccess ? 'sensor-search-success' : 'sensor-search-failed'}>
      <StatusIndicator type={type}>
        {t(isSuccess ? 'sensor_nfc_search.scan.success' : 'sensor_nfc_search.scan.error')}
      </StatusIndicator>
      <Box variant="small" display="block" margin={{ top: 'xs' }}>
        {t(detail)}
      </Box>
    </div>
  );
}

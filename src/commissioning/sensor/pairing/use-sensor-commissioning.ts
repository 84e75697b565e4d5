/*
 * Connects the touches of the pairing screen to React state. A tag gets a new session, which
 * runPairingAttempt works through while it calls the state setters directly for detection and
 * progress. Its outcome decides whether the screen closes or waits for another touch with a
 * notice.
 */
import { useRef, useState } from 'react';
import { useAppContext } from '#src/context/app-context';
import type { PositionRecord } from '#src/model/records';
import { occasions } from '../../nfc/sensor-commissioning-error';
import { useNfcScreen } from '../touch/use-nfc-screen';
import { useSlipNotice } from '../touch/use-slip-notice';
import {
  createSensorCommissioningAttempt,
  createSensorCommissioningSession,
  logPairingError,
  type SensorCommissioningSession,
} from './pairing-session';
import { runPairingAttempt } from './run-pairing-attempt';
import type { PairingProgress } from './step-runner';

const noProgress: PairingProgress = { value: 0, text: '' };

/** Pairs the position with the sensor that the phone is held to, for as long as the screen is open. */
export function useSensorCommissioning(position: PositionRecord, onDone: () => void) {
  const { brandConfig } = useAppContext();
  // The function itself is passed, so React calls it for the initial state and keeps that attempt
  // across renders; all sessions made below share it.
  const [attempt] = useState(createSensorCommissioningAttempt);
  // Keeps the latest session even after its touch has ended, so an ignored tag is logged under it.
  const running = useRef<SensorCommissioningSession>(undefined);
  const [nfcDetectionProgress, onDetection] = useState(0);
  const [progress, onProgress] = useState(noProgress);
  const [errorMessage, setSlipped] = useSlipNotice();

  const close = useNfcScreen({
    prompt: 'sensor.nfc_instructions.no_nfc_register_help',
    onDismiss: onDone,
    async onTag(tag, signal) {
      const session = createSensorCommissioningSession(position.Id, attempt);
      running.current = session;
      setSlipped(false);
      const outcome = await runPairingAttempt(tag, { session, brandConfig, signal, onDetection, onProgress });
      // Both values are reset whatever the outcome, so commissioningDone holds only from the
      // report of 100 until the attempt has resolved.
      onDetection(0);
      onProgress(noProgress);
      // 'paired' and 'refused' both close the screen.
      if (outcome === 'slipped') setSlipped(true);
      else close();
    },
    onIgnoredTag() {
      if (!running.current) return;
      logPairingError(running.current, { occasion: occasions.info, reason: 'IGNORE_ANOTHER_NFC_TAG' });
    },
  });

  return { nfcDetectionProgress, progress, commissioningDone: progress.value === 100, errorMessage, close };
}

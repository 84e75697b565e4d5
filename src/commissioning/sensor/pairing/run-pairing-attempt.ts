import { pathsOfId, toPositionRecord } from '#src/model/record-converters';
import { isIos, type NfcTag } from '#src/platform/phone-shell';
import { getAssetRequest } from '#src/service/requests/assets';
import { showSuccess } from '#src/store/flash-messages';
import { currentSession } from '#src/store/session';
import { updatePosition } from '#src/store/slices/assets';
import { getStore } from '#src/store/store';
import { setAlertTextForIOS } from '../../nfc/ios-scan-session';
import { nfcHumanErrorState } from '../../nfc/nfc-errors';
import { occasions, SensorCommissioningError } from '../../nfc/sensor-commissioning-error';
import { endTouch } from '../touch/end-touch';
import { type Pairing, pairSensor } from './pair-sensor';
import { logPairingError, logPairingStage, type SensorCommissioningSession } from './pairing-session';
import type { PairingProgress } from './step-runner';

/** After "slipped" another touch may do better; after "refused" it won't. */
export type PairingOutcome = 'paired' | 'slipped' | 'refused';

/** One touch of the pairing screen, from the tag to what the user and the log are told. Never fails. */
export async function runPairingAttempt(tag: NfcTag, pairing: Pairing): Promise<PairingOutcome> {
  const { session, signal } = pairing;
  const signIn = currentSession();
  const setPairingProgress = (progress: PairingProgress) => {
    pairing.onProgress(progress);
    // The sheet may be that of the next screen by now.
    if (!signal.aborted) setAlertTextForIOS(`${progress.value}%`);
  };

  logPairingStage(session, 'STARTED');
  nfcHumanErrorState.humanError = undefined;
  try {
    await pairSensor(tag, { ...pairing, onProgress: setPairingProgress });
    setPairingProgress({ value: 100, text: 'sensor.command_progress.remove_phone' });
    await reportSuccess(session, signal);
    return 'paired';
  } catch (error) {
    const failure = new SensorCommissioningError({
      error,
      occasion: occasions.critical,
      reason: 'ANY_ERROR',
    });
    session.attempt.failureCount++;
    logPairingError(session, failure);
    // After a tag that is no sensor's nothing is connected, and the sheet of iOS looks for another.
    if (failure.reason !== 'UNKNOWN_TAG') {
      endTouch(signal, 'failure', failure.closeMessage ?? 'sensor.commissioning.error_msg');
    }
    return failure.isCritical ? 'refused' : 'slipped';
  } finally {
    // After a failure too: it may have been only the service's last answer that got lost.
    void refreshPosition(session.path, signIn);
  }
}

async function reportSuccess(session: SensorCommissioningSession, screen: AbortSignal): Promise<void> {
  const message = ['sensor.commissioning.success_msg', { PhysicalId: session.physicalId }] as const;
  logPairingStage(session, 'SUCCEEDED');
  endTouch(screen, 'success', ...message);

  const { gettingStartedState } = (await getStore()).getState().userSettings;
  // The guide goes on from this message, so there it stays. Otherwise the sheet of iOS has said it all, unless the
  // user had taken it away.
  if (gettingStartedState === 'EXECUTE_STEP3' || gettingStartedState === 'ADD_SENSOR_CLICKED') {
    void showSuccess(...message, 0);
  } else if (!isIos() || screen.aborted) {
    void showSuccess(...message);
  }
}

async function refreshPosition(positionId: string, signIn: number): Promise<void> {
  if (signIn !== currentSession()) return;
  try {
    const { data } = await getAssetRequest(pathsOfId(positionId)).doRequest();
    const store = await getStore();
    if (signIn === currentSession()) {
      store.dispatch(updatePosition({ position: toPositionRecord(data.Asset) }));
    }
  } catch {
    // The request has told the user.
  }
}

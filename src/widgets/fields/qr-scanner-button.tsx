/*
 * Takes a scan from the press of a button to its result, in a phase that runs from idle through
 * preparing to scanning and back. Cancel, Back and leaving the page don't change the phase
 * themselves: they call `scanner.stop()`, and the pending `scan` then ends without a text and
 * tidies up in its `finally`. The last known status of the camera is kept beside the phase and
 * decides about the warning and, without `alertOnClickOnly`, about disabling the button.
 */
import { clsx } from 'clsx';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '#src/context/app-context';
import { getPhoneShell, type QrScannerFacility, type QrScannerStatus } from '#src/platform/phone-shell';
import { useIsMounted } from '#src/shared/use-is-mounted';
import { showAlert } from '#src/store/flash-messages';
import { AppButton } from '../buttons/app-button';
import { OverlayPortal } from '../dialogs/overlay-portal';
import { useCloseOnBack } from '../dialogs/use-close-on-back';
import { HeaderBar } from '../header/header-bar';
import { HeaderButton } from '../header/header-button';
import { Spacer } from '../panels/spacer';
import styles from './qr-scanner-button.module.css';

interface QrScannerButtonProps {
  onResult: (text: string) => void;
  /** Address of the picture on the button. */
  qrIcon: string;
  qrScannerInstructionTrlKey: string;
  buttonTextTrlKey?: string;
  /** Says only after a press that the camera may not be used. */
  alertOnClickOnly?: boolean;
  className?: string;
}

/** Reads a code with the phone's camera; in a browser there is no such button. */
export function QrScannerButton(props: QrScannerButtonProps) {
  const { qrScanner, dialogs } = getPhoneShell() ?? {};
  // A component of its own, so that the hooks for status, Back and warning run only where there is
  // a scanner.
  return qrScanner && dialogs && <ScannerButton {...props} scanner={qrScanner} />;
}

function ScannerButton({
  scanner,
  onResult,
  qrIcon,
  qrScannerInstructionTrlKey,
  buttonTextTrlKey,
  alertOnClickOnly = false,
  className,
}: QrScannerButtonProps & { scanner: QrScannerFacility }) {
  const { t } = useTranslation();
  const isMounted = useIsMounted();
  const [status, setStatus] = useState<QrScannerStatus>();
  const [phase, setPhase] = useState<'idle' | 'preparing' | 'scanning'>('idle');
  const [wasPressed, setWasPressed] = useState(false);
  // Stays false while the status is unknown, and also when the camera is neither authorized nor
  // denied: a press may then still lead to a scan.
  const isRefused = status !== undefined && !status.authorized && status.denied;

  useEffect(() => {
    scanner.getStatus().then(setStatus, console.error);
  }, [scanner]);
  // The cleanup also runs when the phase goes back to idle, so `stop` is called after a scan that
  // ended by itself too, and the scanner has to put up with that.
  useEffect(() => {
    // Also when the page has gone meanwhile: the camera must not go on without it.
    if (phase === 'scanning') return () => scanner.stop();
  }, [phase, scanner]);
  // Tied to the phase and not to the address: the form beneath may be named in the fragment, and
  // Back must still end the scan first.
  useCloseOnBack(() => scanner.stop(), phase === 'scanning');
  useRefusalAlert(isRefused && (wasPressed || !alertOnClickOnly), scanner, status?.canOpenSettings);

  async function scan() {
    setWasPressed(true);
    setPhase('preparing');
    try {
      const prepared = await scanner.prepare();
      setStatus(prepared);
      // This and the later returns pass through `finally`, so the button becomes usable and the
      // camera is released even if `show` was never reached.
      if (!prepared.authorized) return;
      await scanner.show();
      // The page may have gone during the waits above. The phase was not yet `scanning`, so no
      // cleanup has called `stop`, and a scan begun now would have nothing to end it.
      if (!isMounted.current) return;
      // Has to come before the wait for a code: this phase brings up Cancel and arms Back and the
      // cleanup, which are the ways to break that wait off.
      setPhase('scanning');
      const text = await scanner.scan();
      // A cancelled scan reports nothing, and the caller keeps the value it had.
      if (!text) return;
      navigator.vibrate?.(500);
      onResult(text);
    } catch (error) {
      console.error('QR scanner error: ', error);
      if (error instanceof Error && error.name === 'CAMERA_ACCESS_DENIED') {
        // Keeps what is known of `canOpenSettings`, with false as the fallback if no status has
        // arrived. From authorized true, denied false, settings true it makes authorized false,
        // denied true, settings true, and `isRefused` turns true. `status` is the one from the
        // render in which the button was pressed.
        setStatus({ canOpenSettings: false, ...status, authorized: false, denied: true });
      }
    } finally {
      setPhase('idle');
      scanner.release();
    }
  }

  // With `alertOnClickOnly` a refused button stays enabled, because the press is what brings up
  // the warning.
  return (
    <>
      <AppButton
        className={clsx('do-not-overwrite-style', className)}
        iconUrl={qrIcon}
        iconAlign="right"
        ariaLabel={t('qrscanner.scancode')}
        data-cy="qr-scanner"
        disabled={phase !== 'idle' || (isRefused && !alertOnClickOnly)}
        onClick={scan}
      >
        {buttonTextTrlKey && <span className={styles.label}>{t(buttonTextTrlKey)}</span>}
      </AppButton>
      {phase === 'scanning' && (
        // The camera's picture shows behind the page.
        <OverlayPortal params={{ hideUI: true }}>
          <HeaderBar
            title={t('qrscanner.scancode')}
            start={<HeaderButton onClick={() => scanner.stop()}>{t('common.cancel')}</HeaderButton>}
          />
          <p className={styles.instruction}>{t(qrScannerInstructionTrlKey)}</p>
        </OverlayPortal>
      )}
    </>
  );
}

/** Says for as long as it is so that the camera may not be used. */
function useRefusalAlert(isShown: boolean, scanner: QrScannerFacility, canOpenSettings = false) {
  const { t } = useTranslation();
  const appBrand = t(useAppContext().brandConfig.brandNameTrl);
  useEffect(() => {
    if (!isShown) return;
    const alert = showAlert({
      alertType: 'warning',
      ttl: 0,
      content: [
        { phrase: 'qrscanner.permissions_denied', args: { appBrand } },
        canOpenSettings && (
          <>
            <Spacer />
            <AppButton onClick={() => scanner.openSettings()}>{t('qrscanner.open_settings')}</AppButton>
          </>
        ),
      ],
    });
    // Chained to the promise, so an alert that is still on its way when the effect ends is
    // dismissed as well. A change of language or settings access replaces the alert by the same
    // route.
    return () => void alert.then(({ dismissAlert }) => dismissAlert());
  }, [isShown, scanner, canOpenSettings, appBrand, t]);
}

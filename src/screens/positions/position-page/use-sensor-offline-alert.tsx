/*
 * Raises an alert about a missing gateway once a paired sensor has stayed silent for its time of
 * grace. The hook decides from the position, the sensor and earlier dismissals whether the alert
 * is wanted, and an effect then sets a timer for the rest of that time. As soon as the sensor
 * reports or the component unmounts, the effect's cleanup takes back the timer or the alert.
 */
import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { useAccessRight } from '#src/access/use-access-right';
import { useCurrentLocation } from '#src/access/use-locations';
import { useAppContext } from '#src/context/app-context';
import type { PositionRecord, SensorRecord } from '#src/model/records';
import { isPhoneShell } from '#src/platform/phone-shell';
import { getHistory } from '#src/routing/hash-history';
import { modalDefinitions } from '#src/routing/modal-definitions';
import { useEventCallback } from '#src/shared/use-event-callback';
import { type AlertHandle, showAlert } from '#src/store/flash-messages';
import { AppButton } from '#src/widgets/buttons/app-button';
import { Spacer } from '#src/widgets/panels/spacer';
import { hasReported } from '../sensor/sensor-texts';

/** How long a new sensor has to reach the service. */
const sensorOfflineAlertDelay = 60_000;
const delayMargin = 500;

/** Asks for a gateway nearby when a sensor was paired and the service hasn't heard from it. */
export function useSensorOfflineAlert(position: PositionRecord, sensor: SensorRecord | undefined) {
  const { dontShowAnymore } = useAppContext();
  // Created is part of the key, so a dismissal counts for one pairing: the same sensor with
  // another creation time can raise the alert again.
  const key = `/sensor/${sensor?.PhysicalId}/${sensor?.Created}`;
  const created = sensor?.Created ?? 0;
  const isWanted =
    sensor !== undefined &&
    !hasReported(sensor) &&
    position.ConnectivityState !== 'OFFLINE' &&
    !dontShowAnymore.isDismissed(key);
  const dismiss = useEventCallback(dontShowAnymore.dismiss);

  useEffect(() => {
    if (!isWanted) return;
    let alert: Promise<AlertHandle> | undefined;
    // Counted from the pairing, not from the opening of the page. A sensor created 20 seconds ago
    // gives a wait of 40,000 ms and a timer of 40,500 ms; one created five minutes ago gives a
    // negative wait and a timer of 0.
    const wait = created + sensorOfflineAlertDelay - Date.now();
    const timer = setTimeout(
      () => {
        alert = showAlert({
          content: [<GatewayNeeded key={key} />],
          ttl: 0,
          onUserDismiss: () => dismiss(key),
        });
      },
      wait > 0 ? wait + delayMargin : 0,
    );
    return () => {
      clearTimeout(timer);
      // The handle comes as a promise, so the dismissal is chained and also works if the alert is
      // still being set up. If the timer never fired, there is nothing to dismiss.
      alert?.then(({ dismissAlert }) => dismissAlert());
    };
  }, [isWanted, key, created, dismiss]);
}

function GatewayNeeded() {
  const { t } = useTranslation();
  const LocationId = useCurrentLocation()?.Id;
  // The hook stands left of the && so that it runs in every render. Without the right, or outside
  // the phone shell, the text appears without its button.
  const mayAddGateway = useAccessRight('WRITE', 'GATEWAY') && isPhoneShell();
  return (
    <>
      {t('sensor.offlineAlert.text')}
      {mayAddGateway && (
        <>
          <Spacer />
          <AppButton
            className="do-not-overwrite-style"
            onClick={() => getHistory().push(modalDefinitions.addGateway.path({ LocationId }))}
          >
            {t('sensor.offlineAlert.button')}
          </AppButton>
        </>
      )}
    </>
  );
}

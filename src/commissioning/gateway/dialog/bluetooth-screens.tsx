/*
 * Covers the two states before a scan can run: a spinner while the session starts, and a warning
 * with a single button when Bluetooth can't be used. The button either asks the session to try
 * again or leads to the phone's settings.
 */
import { useTranslation } from 'react-i18next';
import { isIos } from '#src/platform/phone-shell';
import { AppButton } from '#src/widgets/buttons/app-button';
import { Icon, Spinner } from '#src/widgets/kit-facade';
import { EmptyTableState } from '#src/widgets/tables/empty-table-state';
import { bleClient } from '../../bluetooth/ble-client';
import type { GatewayCommissioning } from '../flow/use-gateway-commissioning';
import styles from './screens.module.css';

export function InitScreen() {
  return (
    <div className={styles.centered}>
      <Spinner size="large" />
    </div>
  );
}

export function UnavailableScreen({ tryAgain }: GatewayCommissioning) {
  const { t } = useTranslation();
  // Read from the client during rendering, not from React state, so a changed permission shows at
  // the next render. On iOS it picks between the Bluetooth settings and the app's own; elsewhere
  // it changes the description but not the button.
  const { authorized } = bleClient;
  // iOS asks the user only once: after that the way leads through its settings.
  const [textKey, onClick] = !isIos()
    ? ['common.tryAgain', tryAgain]
    : authorized
      ? ['common.open_ble_settings', () => bleClient.openSettings('bluetooth')]
      : ['common.open_app_settings', () => bleClient.openSettings('app-bluetooth')];
  return (
    <div className={styles.centered}>
      <EmptyTableState
        title={<Icon name="status-warning" size="large" variant="warning" />}
        description={t(
          authorized ? 'gateway.commissioning.error.unavailable' : 'gateway.commissioning.error.unauthorized',
        )}
      >
        <AppButton variant="primary" onClick={() => onClick()}>
          {t(textKey)}
        </AppButton>
      </EmptyTableState>
    </div>
  );
}

import { useTranslation } from 'react-i18next';
import { Alert } from '#src/widgets/kit-facade';

const headers = {
  wifi: 'gateway.commissioning.error.connection_failed_header_wifi',
  internet: 'gateway.commissioning.error.connection_failed_header_internet',
};

interface ConnectionFailedAlertProps {
  network: keyof typeof headers;
  onDismiss: () => void;
  'data-cy': string;
}

export function ConnectionFailedAlert({ network, ...props }: ConnectionFailedAlertProps) {
  const { t } = useTranslation();
  return (
    // On a small phone it would appear out of sight, below the gateway's addresses or above the last field.
    <div role="alert" ref={bringIntoView}>
      <Alert
        {...props}
        type="error"
        header={t(headers[network])}
        dismissible
        dismissAriaLabel={t('common.close')}
      >
        {t('gateway.commissioning.error.connection_failed_content')}
      </Alert>
    </div>
  );
}

function bringIntoView(element: HTMLElement | null) {
  element?.scrollIntoView({ block: 'center' });
}

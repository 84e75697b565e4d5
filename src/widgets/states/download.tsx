import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Portal } from '#src/kit/core/overlay/portal';
import { appConfig } from '#src/model/app-config';
import { AppButton } from '../buttons/app-button';
import { Alert, Spinner } from '../kit-facade';
import styles from './download.module.css';

/** Says that a part of the program is on its way, but only when that takes long. */
export function DownloadSign() {
  const { t } = useTranslation();
  return (
    <Portal>
      <div role="status" className={styles.sign} data-cy="download-sign">
        <Spinner />
        {t('common.loading')}
      </div>
    </Portal>
  );
}

/** Stands in for a part of the program that didn't arrive. */
export function DownloadFailure() {
  const { t } = useTranslation();
  const [isTrying, setIsTrying] = useState(false);

  // The address brings page and dialog back. Without a network a reload would cost the program that still works.
  async function retry() {
    setIsTrying(true);
    if (await isProgramReachable()) window.location.reload();
    else setIsTrying(false);
  }

  return (
    <div role="alert" className={styles.failure} data-cy="download-failure">
      <Alert type="error">{t('errors.download')}</Alert>
      <AppButton variant="primary" loading={isTrying} onClick={retry}>
        {t('errors.download_retry')}
      </AppButton>
    </div>
  );
}

async function isProgramReachable(): Promise<boolean> {
  try {
    const signal = AbortSignal.timeout(appConfig.timeOut);
    return (await fetch(window.location.pathname, { cache: 'no-store', signal })).ok;
  } catch {
    return false;
  }
}

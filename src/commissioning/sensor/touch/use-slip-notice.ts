import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { appConfig } from '#src/model/app-config';

/** The line that asks to hold the phone anew. It stays as long as an error message does. */
export function useSlipNotice() {
  const { t } = useTranslation();
  const [isShown, setShown] = useState(false);
  useEffect(() => {
    if (!isShown) return;
    const timer = setTimeout(() => setShown(false), appConfig.alertDuration.error);
    return () => clearTimeout(timer);
  }, [isShown]);

  const errorMessage = isShown ? t('sensor.nfc_instructions.command_failed_lost_nfc') : undefined;
  return [errorMessage, setShown] as const;
}

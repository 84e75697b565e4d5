import { type ReactNode, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { isQuotaExceeded } from '#src/shared/web-storage';
import { Alert } from '#src/widgets/kit-facade';
import styles from './storage-gate.module.css';

/** Starts the program only where it can remember a sign-in: some browsers forbid it together with cookies. */
export function StorageGate({ children }: { children: ReactNode }) {
  const { t } = useTranslation();
  const [isAvailable] = useState(
    () => isStorageAvailable('localStorage') && isStorageAvailable('sessionStorage'),
  );
  if (isAvailable) return children;
  return (
    <div className={styles.message}>
      <Alert type="error">{t('common.cookies_disabled_error')}</Alert>
    </div>
  );
}

/** A storage that is full passes, unless it holds nothing: then it takes nothing at all. */
export function isStorageAvailable(kind: 'localStorage' | 'sessionStorage'): boolean {
  const testKey = '__storage_test__';
  let storage: Storage | undefined;
  try {
    storage = window[kind];
    storage.setItem(testKey, testKey);
    storage.removeItem(testKey);
    return true;
  } catch (error) {
    return isQuotaExceeded(error) && Boolean(storage?.length);
  }
}

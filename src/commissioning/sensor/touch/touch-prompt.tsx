import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '#src/context/app-context';
import styles from './touch-prompt.module.css';

interface TouchPromptProps {
  pictureWidth?: string;
  /** What to do, or how far it has come. A screen reader hears when it changes. */
  children: ReactNode;
}

/** Shows how to hold the phone to a sensor. */
export function TouchPrompt({ pictureWidth = '50%', children }: TouchPromptProps) {
  const { t } = useTranslation();
  const { pairSensor2Img } = useAppContext().brandConfig;
  return (
    <div className={styles.prompt}>
      <img
        className={styles.picture}
        style={{ inlineSize: pictureWidth }}
        src={pairSensor2Img}
        alt={t('sensor.nfc_instructions.dont_move_phone')}
      />
      <div className={styles.status} role="status">
        {children}
      </div>
    </div>
  );
}

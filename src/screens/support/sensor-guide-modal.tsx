/*
 * Shows the pairing guide as a dialog of three illustrated steps, each with links to what it
 * needs. Images and most texts come from the brand configuration; the title and the second step's
 * text are the same for every brand.
 */
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '#src/context/app-context';
import { ExternalLink } from '#src/widgets/buttons/external-link';
import { AppModal } from '#src/widgets/dialogs/app-modal';
import styles from './support.module.css';

/** Tells who sits at a desk that sensors are paired with a phone, and how. */
export function SensorGuideModal({ onDismiss }: { onDismiss: () => void }) {
  const { t } = useTranslation();
  // `brand` holds all the rest of the configuration. The app links are used as addresses directly,
  // whereas the help links are translation keys and must go through `t` first.
  const { appLinks, helpLinks, ...brand } = useAppContext().brandConfig;
  return (
    <AppModal size="large" noFooter header={t('sensor.sensor_guide.title')} onDismiss={onDismiss}>
      {t(brand.sensorGuideDescriptionTrl)}
      <ol className={styles.steps}>
        <Step image={brand.sensorGuide1Img} text={t(brand.sensorGuideStep1Trl)}>
          <ExternalLink href={appLinks.android} text={t('common.android_app')} />
          <ExternalLink href={appLinks.ios} text={t('common.ios_app')} />
        </Step>
        <Step image={brand.sensorGuide2Img} text={t('sensor.sensor_guide.step2')}>
          <ExternalLink href={t(helpLinks.sensorPositioningTrl)} text={t('common.user_guide')} />
        </Step>
        <Step image={brand.sensorGuide3Img} text={t(brand.sensorGuideStep3Trl)}>
          <ExternalLink href={t(helpLinks.sensorPairingTrl)} />
        </Step>
      </ol>
    </AppModal>
  );
}

/**
 * The picture's alternative text repeats the step's text, so a step without an image still has its
 * words. The links follow below as children.
 */
function Step({ image, text, children }: { image?: string; text: string; children: ReactNode }) {
  return (
    <li className={styles.step}>
      <img src={image} alt={text} />
      <div>{text}</div>
      {children}
    </li>
  );
}

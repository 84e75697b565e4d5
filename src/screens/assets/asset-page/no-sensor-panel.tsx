/*
 * Helps the user to a first sensor with a text, a link to instructions and, outside the phone
 * shell, links to the app stores. Wording, picture and links come from the brand's configuration.
 */
import { useTranslation } from 'react-i18next';
import { useAppContext } from '#src/context/app-context';
import { isPhoneShell } from '#src/platform/phone-shell';
import { ExternalLink } from '#src/widgets/buttons/external-link';
import { ContentPanel } from '#src/widgets/panels/content-panel';
import androidBadge from '#src/widgets/pictures/store-android.svg?no-inline';
import iosBadge from '#src/widgets/pictures/store-ios.svg?no-inline';
import styles from './asset-page.module.css';

/** Tells how an asset without positions comes by its first sensor. */
export function NoSensorPanel() {
  const { t } = useTranslation();
  // These hold translation keys, not finished text. Even the help link's address goes through `t`,
  // so it can differ by language.
  const { noSensorsTrl, helpLinks } = useAppContext().brandConfig;
  return (
    <ContentPanel>
      <div>
        <b className={styles.lead}>{t('asset.no_sensor')}</b> {t(noSensorsTrl)}{' '}
        <ExternalLink href={t(helpLinks.addSensorTrl)} text={t('asset.no_sensor_learn_more')} wordWrap />
      </div>
      {!isPhoneShell() && <GetTheApp />}
    </ContentPanel>
  );
}

/**
 * Rendered only outside the phone shell, where the user may still need the app.
 */
function GetTheApp() {
  const { t } = useTranslation();
  const { pairSensor3Img, noSensorMultilineDescription2Trl, appLinks } = useAppContext().brandConfig;
  const stores = [
    { href: appLinks.android, badge: androidBadge, caption: t('asset.download_app.android') },
    { href: appLinks.ios, badge: iosBadge, caption: t('asset.download_app.ios') },
  ];
  // The images have an empty `alt`, so a screen reader passes over them; each link is named by its
  // caption, which also serves as its key.
  return (
    <div className={styles.advice}>
      <img src={pairSensor3Img} alt="" />
      <b>{t('asset.no_sensor_multiline_description_1')}</b>
      {t(noSensorMultilineDescription2Trl)}
      <div className={styles.stores}>
        {stores.map(({ href, badge, caption }) => (
          <a key={caption} href={href} target="_blank" rel="noreferrer">
            <img src={badge} alt="" />
            {caption}
          </a>
        ))}
      </div>
    </div>
  );
}

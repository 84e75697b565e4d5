/*
 * Tells a user at a desk that there are no assets, with a picture and a text that depends on the
 * right to write. The page's heading is there for screen readers alone, as the eye gets the
 * picture instead.
 */
import { useTranslation } from 'react-i18next';
import { useAccessRight } from '#src/access/use-access-right';
import { TranslatedText } from '#src/i18n/translated-text';
import { ScreenReaderText } from '#src/widgets/kit-facade';
import styles from './list.module.css';
import picture from './no-assets.svg';

export function NoAssetsPlaceholder() {
  const { t } = useTranslation();
  // Whoever can't add an asset gets another text.
  const mayWrite = useAccessRight('WRITE', 'ASSET');
  return (
    <div className={styles.placeholder}>
      <h1>
        <ScreenReaderText>{t('asset.name_plural')}</ScreenReaderText>
      </h1>
      <img src={picture} width={240} height={160} alt={t('asset.no_assets')} />
      <div>
        <TranslatedText
          i18nKey={mayWrite ? 'asset.no_assets_applayout' : 'asset.no_assets_applayout_no_access'}
          components={{ b: <b /> }}
        />
      </div>
    </div>
  );
}

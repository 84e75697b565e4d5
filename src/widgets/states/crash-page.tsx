import { clsx } from 'clsx';
import { useTranslation } from 'react-i18next';
import { brandConfig } from '../../brand/brand-config';
import { AppButton } from '../buttons/app-button';
// Part of the program: what fails is often the network, and then no file comes any more.
import crash from './crash.svg?inline';
import styles from './crash-page.module.css';

interface CrashPageProps {
  /** The frame is gone too: this page brings the landmark and the brand's buttons itself. */
  isWholeProgram?: boolean;
}

/** Stands in for what failed. Of the program it needs no more than the store. */
export function CrashPage({ isWholeProgram = false }: CrashPageProps) {
  const { t } = useTranslation();
  const Frame = isWholeProgram ? 'main' : 'div';
  const BrandStyle = isWholeProgram && brandConfig.globalStyle;
  return (
    <Frame className={clsx(styles.page, isWholeProgram && styles.program)}>
      {BrandStyle && <BrandStyle />}
      <h1 className={styles.title}>{t('errors.app_crash_title')}</h1>
      <img src={crash} alt={t('errors.app_crash_title')} />
      <p className={styles.help}>{t('errors.app_crash_help')}</p>
      <AppButton variant="primary" href="/">
        {t('errors.app_crash_reload')}
      </AppButton>
    </Frame>
  );
}

/*
 * Draws the footer of the sign-in pages from the brand's configuration: an optional logo, the ways
 * to download the app, and three help links. The downloads are left out inside the phone shell,
 * where the app is already running. Hiding the links hides the downloads with them, since both sit
 * in the same block, which stays rendered and only gets another class.
 */
import { clsx } from 'clsx';
import { Fragment, type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '#src/context/app-context';
import { TranslatedText } from '#src/i18n/translated-text';
import { isPhoneShell } from '#src/platform/phone-shell';
import { useIsMobile } from '#src/store/use-is-mobile';
import { ExternalLink } from '#src/widgets/buttons/external-link';
import androidBadge from '#src/widgets/pictures/store-android.svg?no-inline';
import iosBadge from '#src/widgets/pictures/store-ios.svg?no-inline';
import { PoweredByLogo } from './powered-by-logo';
import styles from './welcome-footer.module.css';

interface WelcomeFooterProps {
  /**
   * Concerns only the store pictures: the download text keeps its own links to both stores without
   * them.
   */
  displayBadges: boolean;
  /** With false their space stays empty, so that nothing moves when they come. */
  displayLinks?: boolean;
}

/** Where to get the app and how to learn more. */
export function WelcomeFooter({ displayBadges, displayLinks = true }: WelcomeFooterProps) {
  const { t } = useTranslation();
  const { brandConfig } = useAppContext();
  const isMobile = useIsMobile();
  const { helpLinks, displayPoweredByKelvra } = brandConfig;
  // Each pair holds a finished text and the translation key of an address. The key is translated
  // only when the link is drawn, so a language can lead to its own page. It also serves as the
  // React key, so the three have to differ.
  const links = [
    [t('welcome.learn_more', { product: t(brandConfig.brandNameTrl) }), helpLinks.learnMoreTrl],
    [t('welcome.documentation'), helpLinks.documentationHomeTrl],
    [t('welcome.forum'), helpLinks.forumTrl],
  ] as const;
  // A bar precedes each link except the one at index 0, so three links get two bars, which screen
  // readers skip.
  return (
    <footer className={clsx(styles.footer, isMobile && styles.mobile)}>
      {displayPoweredByKelvra && (
        <PoweredByLogo size={isMobile ? 'medium' : 'large'} margin="large" imageStyle="dark" />
      )}
      <div className={clsx(!displayLinks && styles.hidden)}>
        {!isPhoneShell() && <AppDownloads displayBadges={displayBadges} />}
        <p className={styles.links}>
          {links.map(([text, addressTrl], index) => (
            <Fragment key={addressTrl}>
              {index > 0 && <span aria-hidden="true">|</span>}
              <ExternalLink href={t(addressTrl)} text={text} showIcon={false} />
            </Fragment>
          ))}
        </p>
      </div>
    </footer>
  );
}

function AppDownloads({ displayBadges }: { displayBadges: boolean }) {
  const { t } = useTranslation();
  const { brandConfig } = useAppContext();
  const isMobile = useIsMobile();
  const { android, ios } = brandConfig.appLinks;
  // The names under components have to match the tags in the translated text, or its store links
  // are lost.
  return (
    <>
      <p>
        {t('welcome.download_text_1', { productNameShort: t(brandConfig.brandShortNameTrl) })}
        {isMobile ? <br /> : ' '}
        <TranslatedText
          i18nKey="welcome.download_text_2"
          components={{
            GooglePlayLink: <StoreLink href={android} />,
            AppStoreLink: <StoreLink href={ios} />,
          }}
        />
      </p>
      {displayBadges && (
        <p className={styles.badges}>
          <StoreLink href={android}>
            <img src={androidBadge} alt={android} />
          </StoreLink>
          <StoreLink href={ios}>
            <img src={iosBadge} alt={ios} />
          </StoreLink>
        </p>
      )}
    </>
  );
}

/**
 * Children are optional because the links handed to TranslatedText are made without any, while the
 * badges wrap a picture.
 */
function StoreLink({ href, children }: { href: string; children?: ReactNode }) {
  return (
    <a href={href} target="_blank" rel="noreferrer">
      {children}
    </a>
  );
}

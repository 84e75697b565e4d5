import { useTranslation } from 'react-i18next';
import { useFeatureFlags } from '#src/access/use-feature-flags';
import { useAppContext } from '#src/context/app-context';
import type { Tutorial } from '#src/widgets/kit-facade';
import styles from './guidance.module.css';

/** Whether the menu has an entry for a page. */
export type IsOffered = (page: 'gatewayList' | 'userList') => boolean;

/** The steps of the desktop's tour, for this user. */
export function useTutorial(isOffered: IsOffered): Tutorial {
  const { t } = useTranslation();
  const { brandConfig: brand } = useAppContext();
  const { isFeatureFlagEnabled } = useFeatureFlags();
  const product = t(brand.brandNameTrl);

  function step(hotspotId: string, images: (string | undefined)[], subject = hotspotId) {
    const text = (name: string) => t(`gettingstarted_desktop.${subject}.${name}`, { product });
    const pictures = images.map((src, index) => ({
      src,
      alt: text(images.length > 1 ? `image_alt_${index + 1}` : 'image_alt'),
    }));
    const content = (
      <div className={styles['tour-step']}>
        <h3>{text('title')}</h3>
        <div>{text('description')}</div>
        <div className={styles.pictures}>
          {pictures.map(({ src, alt }) => (
            <img key={alt} src={src} alt={alt} />
          ))}
        </div>
      </div>
    );
    return { hotspotId, title: text('title'), content };
  }

  const steps = [
    step('assets', [brand.desktopOnboardingAssetsImg]),
    // No step leads on to an entry that the menu doesn't have.
    ...(isOffered('gatewayList') ? [step('gateways', [brand.desktopOnboardingGatewaysImg])] : []),
    ...(isOffered('userList') ? [step('users', [brand.desktopOnboardingUsersImg])] : []),
    step('notifications', [brand.desktopOnboardingNotificationsImg]),
    step('support', [
      brand.desktopOnboardingSupport1Img,
      brand.desktopOnboardingSupport2Img,
      brand.desktopOnboardingSupport3Img,
    ]),
    step('account', [brand.desktopOnboardingAccountImg]),
    step(
      'sites',
      [brand.desktopOnboardingSitesImg],
      isFeatureFlagEnabled('assetManagement5') ? 'locations' : 'sites',
    ),
  ];
  return { tasks: [{ title: t('gettingstarted_desktop.title', { product }), steps }] };
}

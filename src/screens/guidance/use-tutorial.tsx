/*
 * Builds the desktop's tour as a single task whose steps are each tied to a hotspot and filled
 * with translated texts and the brand's pictures. The table holds the translation keys, and `step`
 * makes a title and a content of one entry. The pages that the menu offers decide which steps
 * there are, and the location hierarchy decides what the last one speaks of.
 */
import { useTranslation } from 'react-i18next';
import { useHasLocationHierarchy } from '#src/access/use-has-location-hierarchy';
import { useAppContext } from '#src/context/app-context';
import type { Tutorial } from '#src/widgets/kit-facade';
import styles from './guidance.module.css';

/** Whether the menu has an entry for a page. */
export type IsOffered = (page: 'gatewayList' | 'userList') => boolean;

/**
 * Each key except `locations` is also used as the id of a hotspot; `locations` only lends its
 * texts to the hotspot `sites`. The entries of `pictures` are keys of alternative texts, and their
 * number fixes how many pictures a step shows.
 */
const texts = {
  assets: {
    title: 'gettingstarted_desktop.assets.title',
    description: 'gettingstarted_desktop.assets.description',
    pictures: ['gettingstarted_desktop.assets.image_alt'],
  },
  gateways: {
    title: 'gettingstarted_desktop.gateways.title',
    description: 'gettingstarted_desktop.gateways.description',
    pictures: ['gettingstarted_desktop.gateways.image_alt'],
  },
  users: {
    title: 'gettingstarted_desktop.users.title',
    description: 'gettingstarted_desktop.users.description',
    pictures: ['gettingstarted_desktop.users.image_alt'],
  },
  notifications: {
    title: 'gettingstarted_desktop.notifications.title',
    description: 'gettingstarted_desktop.notifications.description',
    pictures: ['gettingstarted_desktop.notifications.image_alt'],
  },
  support: {
    title: 'gettingstarted_desktop.support.title',
    description: 'gettingstarted_desktop.support.description',
    pictures: [
      'gettingstarted_desktop.support.image_alt_1',
      'gettingstarted_desktop.support.image_alt_2',
      'gettingstarted_desktop.support.image_alt_3',
    ],
  },
  account: {
    title: 'gettingstarted_desktop.account.title',
    description: 'gettingstarted_desktop.account.description',
    pictures: ['gettingstarted_desktop.account.image_alt'],
  },
  sites: {
    title: 'gettingstarted_desktop.sites.title',
    description: 'gettingstarted_desktop.sites.description',
    pictures: ['gettingstarted_desktop.sites.image_alt'],
  },
  locations: {
    title: 'gettingstarted_desktop.locations.title',
    description: 'gettingstarted_desktop.locations.description',
    pictures: ['gettingstarted_desktop.locations.image_alt'],
  },
};

/** The steps of the desktop's tour, for this user. */
export function useTutorial(isOffered: IsOffered): Tutorial {
  const { t } = useTranslation();
  const { brandConfig: brand } = useAppContext();
  const hasLocations = useHasLocationHierarchy();
  const product = t(brand.brandNameTrl);

  // `hotspotId` says where the step points and `subject` which texts it shows. They differ only
  // for a user with a location hierarchy, who reads about `locations` at the hotspot `sites`.
  function step(hotspotId: keyof typeof texts, images: (string | undefined)[], subject = hotspotId) {
    const title = t(texts[subject].title);
    // Images and alternative texts are paired by position: the second support image gets
    // `image_alt_2`. If the brand has no image, `src` is undefined and the picture's element still
    // carries its text. An image beyond the list of texts would be left out.
    const pictures = texts[subject].pictures.map((alt, index) => ({ src: images[index], alt: t(alt) }));
    // The translated alternative text is the key of each picture, so the texts within one step
    // have to differ in every language.
    const content = (
      <div className={styles['tour-step']}>
        <h3>{title}</h3>
        <div>{t(texts[subject].description, { product })}</div>
        <div className={styles.pictures}>
          {pictures.map(({ src, alt }) => (
            <img key={alt} src={src} alt={alt} />
          ))}
        </div>
      </div>
    );
    return { hotspotId, title, content };
  }

  // The order here is the order of the tour. With both optional pages in the menu there are seven
  // steps, with neither there are five.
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
    step('sites', [brand.desktopOnboardingSitesImg], hasLocations ? 'locations' : 'sites'),
  ];
  return { tasks: [{ title: t('gettingstarted_desktop.title', { product }), steps }] };
}

/*
 * Picks what fills the screen and starts the hooks that must run whichever page that is. Until the
 * store holds a valid user config, only a first page shows: the end of a sign-in if the portal has
 * answered in a browser, otherwise the welcome page. After that `TopRoutes` takes over. Settings
 * leftovers and update prompts stand beside the pages, each in its own error boundary, so that a
 * failure in one leaves the rest on screen.
 */
import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '#src/context/app-context';
import { isValidUserConfig } from '#src/model/project-identity';
import { isPhoneShell } from '#src/platform/phone-shell';
import { useForcedGettingStarted } from '#src/screens/guidance/use-forced-getting-started';
import { AbandonedSettings } from '#src/screens/settings/abandoned-settings';
import { createUuid } from '#src/shared/uuid';
import { useAppSelector } from '#src/store/store';
import { ErrorBoundary } from '#src/widgets/states/error-boundary';
import { FinishSignInPage } from '../sign-in/finish-sign-in-page';
import { usePortalAnswer } from '../sign-in/use-portal-answer';
import { WelcomePage } from '../sign-in/welcome-page';
import { IosFontScaling } from '../start/ios-font-scaling';
import { InAppUpdatePrompts } from '../updates/in-app-update-prompts';
import { TopRoutes } from './top-routes';
import { usePageLinks } from './use-page-links';
import { useProjectLinks } from './use-project-links';
import { usePushIntake } from './use-push-intake';

/** The root of everything on screen. */
export function App() {
  useInstallationId();
  useTitleAndIcon();
  usePageLinks();
  usePushIntake();
  useForcedGettingStarted();
  // True while the user is being asked about another project; it is handed down through
  // `TopRoutes` to the sign-in flow.
  const projectSwitchDisplayed = useProjectLinks();

  const { globalStyle: BrandStyle, isFallbackConfig } = useAppContext().brandConfig;
  const isConfigured = useAppSelector(({ userConfig }) => isValidUserConfig(userConfig));
  const hasPortalAnswer = Boolean(usePortalAnswer());

  const firstPage = hasPortalAnswer && !isPhoneShell() ? <FinishSignInPage /> : <WelcomePage />;
  return (
    <>
      {BrandStyle && !isFallbackConfig && <BrandStyle />}
      {isConfigured ? (
        <>
          <IosFontScaling />
          <TopRoutes projectSwitchDisplayed={projectSwitchDisplayed} />
        </>
      ) : (
        firstPage
      )}
      <ErrorBoundary>
        <AbandonedSettings />
      </ErrorBoundary>
      <ErrorBoundary>
        <InAppUpdatePrompts />
      </ErrorBoundary>
    </>
  );
}

function useInstallationId() {
  const { preferences, savePreference } = useAppContext();
  const isNew = !preferences.appInstallationId;
  // Saving an identifier turns `isNew` false, so the effect creates none while one is stored.
  useEffect(() => {
    if (isNew) savePreference({ appInstallationId: createUuid() });
  }, [isNew, savePreference]);
}

function useTitleAndIcon() {
  const { t } = useTranslation();
  const { brandNameTrl, favicon } = useAppContext().brandConfig;
  const title = t(brandNameTrl);
  // Runs again when the translated title or the brand's icon changes. A brand without an icon
  // leaves the current one in place.
  useEffect(() => {
    document.title = title;
    const icon = document.getElementById('faviconLinkTag');
    if (icon && favicon) icon.setAttribute('href', favicon);
  }, [title, favicon]);
}

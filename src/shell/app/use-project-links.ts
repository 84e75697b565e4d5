import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '#src/context/app-context';
import { useConfigureProject } from '#src/context/use-configure-project';
import { isSameUserConfig, isValidUserConfig, parseUserConfig } from '#src/model/project-identity';
import { getPhoneShell, isPhoneShell } from '#src/platform/phone-shell';
import { useEventCallback } from '#src/shared/use-event-callback';
import { useAppSelector } from '#src/store/store';
import { parseUrl } from '../sign-in/answer-address';
import { readFederationData } from '../sign-in/federation-storage';
import { signInContext } from '../sign-in/sign-in-context';
import { useSwitchProject } from './use-switch-project';

/**
 * Sets the device up for the project that a link names. Returns whether the user is being asked to switch to
 * another project.
 */
export function useProjectLinks(): boolean {
  useBrandOfProject();
  useLinkInPage();
  return useLinkIntoApp();
}

function useBrandOfProject() {
  const { setBrand, saveBrand } = useAppContext();
  const styleId = useAppSelector(({ projectConfig }) => projectConfig?.projectStyle?.id);
  useEffect(() => {
    saveBrand(styleId);
    const isLinked = Object.keys(parseUserConfig(window.location.search)).length > 0;
    if (styleId && !isLinked) setBrand(styleId);
  }, [styleId, saveBrand, setBrand]);
}

/** In a browser the link is the page's own address. */
function useLinkInPage() {
  const configureProject = useEventCallback(useConfigureProject());
  const isConfigured = useAppSelector(({ userConfig }) => isValidUserConfig(userConfig));
  const isLinkRead = useRef(false);
  // Before anything is painted, so that nobody sees the welcome page or another project for a moment.
  useLayoutEffect(() => {
    if (isPhoneShell()) return;
    const linked = isLinkRead.current ? {} : parseUserConfig(window.location.search);
    isLinkRead.current = true;
    if (isValidUserConfig(linked)) {
      signInContext.reason = 'link';
      configureProject(linked);
    } else if (!isConfigured) {
      // Back from the portal with an emptied store: the tab still knows for which project it went there.
      const { userConfig } = readFederationData();
      if (userConfig && isValidUserConfig(userConfig)) configureProject(userConfig);
    }
  }, [isConfigured, configureProject]);
}

/** On a phone the link opens the app, or comes while the app runs. */
function useLinkIntoApp(): boolean {
  const { t } = useTranslation();
  const { addDeepLinkListener, removeDeepLinkListener } = useAppContext().deepLinking;
  const userConfig = useAppSelector((state) => state.userConfig);
  const switchProject = useSwitchProject();
  const [isAsking, setIsAsking] = useState(false);

  async function confirmSwitch(projectName: string): Promise<boolean> {
    const choice = await getPhoneShell()?.dialogs?.confirm(
      t('login.switch_project_message', { projectName }),
      t('login.switch_project'),
      [t('common.yes'), t('common.no')],
    );
    return choice === 1;
  }

  const openLink = useEventCallback(async (address: string) => {
    const linked = parseUserConfig(parseUrl(address).search);
    if (!isValidUserConfig(linked)) return;
    if (!isValidUserConfig(userConfig)) {
      await switchProject(linked, 'link');
    } else if (!isSameUserConfig(linked, userConfig)) {
      setIsAsking(true);
      try {
        if (await confirmSwitch(linked.projectName)) await switchProject(linked, 'project_switch');
      } finally {
        setIsAsking(false);
      }
    }
  });
  useEffect(() => {
    addDeepLinkListener(openLink);
    return () => removeDeepLinkListener(openLink);
  }, [addDeepLinkListener, removeDeepLinkListener, openLink]);

  return isAsking;
}

/*
 * Puts together a translated mail from the project's name, the brand's names and app links, and a
 * link to the project. The hook reads its sources while rendering, but the texts are built only
 * when the returned function is called. Without a valid user configuration the link is an empty
 * string, and the mail opens all the same.
 */
import { useTranslation } from 'react-i18next';
import { useAppContext } from '#src/context/app-context';
import { buildProjectLink, isValidUserConfig } from '#src/model/project-identity';
import { openMail } from '#src/platform/open-mail';
import { useAppSelector } from '#src/store/store';

/** Returns the function that opens a mail which tells its readers how to get into the project. */
export function useEmailInstructions(emails: string[]): () => void {
  const { t } = useTranslation();
  const { brandConfig } = useAppContext();
  const DisplayName = useAppSelector(({ project }) => project?.DisplayName);
  const userConfig = useAppSelector((state) => state.userConfig);
  // A new function at each render: it suits a click handler, but would make an effect that depends
  // on it run every time.
  return () =>
    openMail({
      to: emails,
      subject: t('user.email.subject', { DisplayName, product: t(brandConfig.brandShortNameTrl) }),
      body: t('user.email.body', {
        DisplayName,
        product: t(brandConfig.brandNameTrl),
        mobileAppName: t(brandConfig.mobileAppNameTrl),
        androidAppInstallLink: brandConfig.appLinks.android,
        iosAppInstallLink: brandConfig.appLinks.ios,
        ProjectLink: isValidUserConfig(userConfig) ? buildProjectLink(userConfig) : '',
        longTabulation: '\r\n\r\n',
        shortTabulation: '\r\n',
      }),
    });
}

/*
 * Shows the app's name and version, the links to its legal texts, the package notices in a
 * production build, and the rights line. Names, link addresses and most link texts come from the
 * brand configuration as translation keys, so a brand can change them without touching this page.
 */
import { useTranslation } from 'react-i18next';
import { useAppContext } from '#src/context/app-context';
import { useAllowInAppUpdate } from '#src/context/use-allow-in-app-update';
import { getShortAppVersion } from '#src/platform/platform-info';
import { ExternalLink } from '#src/widgets/buttons/external-link';
import { ContentPanel } from '#src/widgets/panels/content-panel';
import { ContentPanelStack } from '#src/widgets/panels/content-panel-stack';
import { Spacer } from '#src/widgets/panels/spacer';
import { PackageLicenses } from './package-licenses';
import styles from './support.module.css';

export function LegalPage() {
  const { t } = useTranslation();
  const { helpLinks, legalPage, legalAppNameTrl, brandNameTrl } = useAppContext().brandConfig;
  useAllowInAppUpdate();

  // The two halves differ: the address is still a translation key, looked up where the link is
  // rendered, while the text is already translated. The key also serves as the React key, so no
  // two entries may share one. The panels show the links in this order.
  const links: [addressTrl: string, text: string][] = [
    [helpLinks.termsOfUseTrl, t(legalPage.termsOfUseTrl)],
    [helpLinks.privacyPolicyTrl, t(legalPage.privacyPolicyTrl)],
    [helpLinks.openSourceLibrariesTrl, t(legalPage.openSourceLibrariesTrl)],
    [helpLinks.legalNoticeTrl, t('legal.legal_notice', { product: t(brandNameTrl) })],
  ];
  // The year in the last line is read from the device's clock at each render, so it needs no
  // upkeep.
  return (
    <>
      <ContentPanel>
        <div>
          <h1 className={styles['app-name']}>{t(legalAppNameTrl)}</h1>
          <Spacer />
          <div className={styles.muted} data-cy="legal-app-version">
            {t('legal.version', { version: getShortAppVersion() })}
          </div>
        </div>
      </ContentPanel>
      <ContentPanelStack
        header={t('legal.title')}
        items={links.map(([addressTrl, text]) => (
          <div key={addressTrl}>
            <ExternalLink href={t(addressTrl)} text={text} className={styles.link} />
          </div>
        ))}
      />
      {/* Only a build knows which packages it holds. */}
      {import.meta.env.PROD && (
        <ContentPanel>
          <PackageLicenses />
        </ContentPanel>
      )}
      <div className={styles.rights}>
        {t('legal.all_rights_reserved', { year: new Date().getFullYear() })}
      </div>
    </>
  );
}

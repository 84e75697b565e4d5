import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../context/app-context';
import { useAllowInAppUpdate } from '../../context/use-allow-in-app-update';
import { getShortAppVersion } from '../../platform/platform-info';
import { usePageView } from '../../telemetry/use-page-view';
import { ExternalLink } from '../../widgets/buttons/external-link';
import { ContentPanel } from '../../widgets/panels/content-panel';
import { ContentPanelStack } from '../../widgets/panels/content-panel-stack';
import { Spacer } from '../../widgets/panels/spacer';
import { PackageLicenses } from './package-licenses';
import styles from './support.module.css';

export function LegalPage() {
  const { t } = useTranslation();
  const { helpLinks, legalPage, legalAppNameTrl, brandNameTrl } = useAppContext().brandConfig;
  usePageView('legal');
  useAllowInAppUpdate();

  const links: [addressTrl: string, text: string][] = [
    [helpLinks.termsOfUseTrl, t(legalPage.termsOfUseTrl)],
    [helpLinks.privacyPolicyTrl, t(legalPage.privacyPolicyTrl)],
    [helpLinks.openSourceLibrariesTrl, t(legalPage.openSourceLibrariesTrl)],
    [helpLinks.legalNoticeTrl, t('legal.legal_notice', { product: t(brandNameTrl) })],
  ];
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

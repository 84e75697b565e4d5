/*
 * Lays out the links to documentation, forum and feedback, for the support page and for the
 * support dialog alike. Addresses and texts come ready translated from `useSupportLinks`; the
 * panels only arrange them.
 */
import { useTranslation } from 'react-i18next';
import { useAllowInAppUpdate } from '#src/context/use-allow-in-app-update';
import { ExternalLink } from '#src/widgets/buttons/external-link';
import { ScreenReaderText } from '#src/widgets/kit-facade';
import { ContentPanel } from '#src/widgets/panels/content-panel';
import { ContentPanelStack } from '#src/widgets/panels/content-panel-stack';
import styles from './support.module.css';
import { type SupportLink, useSupportLinks } from './use-support-links';

/**
 * The heading is for screen readers only, since the panels show no title of the whole page. It
 * stays out of `SupportPanels` because the dialog has a header with the same text.
 */
export function SupportPage() {
  const { t } = useTranslation();
  return (
    <>
      <ScreenReaderText role="heading" aria-level={1}>
        {t('support.title')}
      </ScreenReaderText>
      <SupportPanels />
    </>
  );
}

export function SupportPanels() {
  const { t } = useTranslation();
  const { documentation, forum, feedback } = useSupportLinks();
  // Called here rather than in the page, so that it also takes effect while the dialog shows the
  // panels.
  useAllowInAppUpdate();
  return (
    <div className={styles.page}>
      <ContentPanelStack
        header={t('support.help')}
        iconName="status-info"
        items={[
          <SupportEntry key="documentation" {...documentation} />,
          <SupportEntry key="forum" {...forum} />,
        ]}
      />
      <ContentPanel title={t('support.feedback')} iconName="envelope" noMargin>
        <SupportEntry {...feedback} />
      </ContentPanel>
    </div>
  );
}

function SupportEntry({ href, text, description }: SupportLink) {
  return (
    <div>
      <ExternalLink href={href} text={text} className={styles.link} />
      <div className={styles.muted}>{description}</div>
    </div>
  );
}

import { useTranslation } from 'react-i18next';
import { usePageAvailability } from '#src/access/use-page-availability';
import { usePageGate } from '#src/access/use-page-gate';
import { useDropFragment } from '#src/widgets/dialogs/use-drop-fragment';
import { Header, SpaceBetween, Tabs } from '#src/widgets/kit-facade';
import { HierarchyEnableTab } from './levels/hierarchy-enable-tab';
import { HierarchyAssignTab } from './locations/hierarchy-assign-tab';

/** Where the plant is laid out: first the levels that it uses, then the locations on them. */
export function HierarchyPage() {
  const { t } = useTranslation();
  const isOffered = usePageAvailability().hierarchy;
  usePageGate('hierarchy', isOffered);
  // Every dialog of the page is about a row that was selected before, perhaps on the other tab.
  useDropFragment(true);
  if (!isOffered) return null;

  const tabs = [
    { label: t('hierarchy.enable.title'), content: <HierarchyEnableTab /> },
    { label: t('hierarchy.assign.title'), content: <HierarchyAssignTab /> },
  ];
  return (
    <SpaceBetween size="s">
      <Header variant="h1" description={t('hierarchy.subtitle')}>
        {t('hierarchy.title')}
      </Header>
      <Tabs tabs={tabs.map((tab) => ({ ...tab, id: tab.label }))} />
    </SpaceBetween>
  );
}

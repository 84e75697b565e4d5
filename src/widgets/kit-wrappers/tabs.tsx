import { useTranslation } from 'react-i18next';
import { Tabs as KitTabs, type TabsProps } from '#src/kit/display/tabs/tabs';

/** The kit's tabs, with names for the buttons that appear when they don't fit their row. */
export function Tabs(props: Omit<TabsProps, 'i18nStrings'>) {
  const { t } = useTranslation();
  return (
    <KitTabs
      {...props}
      i18nStrings={{
        scrollLeftAriaLabel: t('common.earlier_tabs'),
        scrollRightAriaLabel: t('common.later_tabs'),
      }}
    />
  );
}

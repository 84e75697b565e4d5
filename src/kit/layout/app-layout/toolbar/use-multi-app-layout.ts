import { useEffect, useLayoutEffect, useState } from 'react';
import { pluginApi } from '#src/kit/core/plugins/plugin-api';
import { registerWhileShown } from '#src/kit/core/plugins/register-while-shown';
import type { BreadcrumbGroupProps } from '../../navigation/breadcrumbs/internal-breadcrumb-group';
import { mergeAppLayoutProps, type ToolbarProps } from './merge-app-layout-props';

const { appLayoutWidget, breadcrumbs } = pluginApi.kelvrauiPluginsInternal;

type Answer = Parameters<Parameters<typeof appLayoutWidget.register>[1]>[0];

/** Agrees with the other layouts of the page on the one that shows the toolbar for all. */
export function useMultiAppLayout(props: ToolbarProps) {
  const [answer, setAnswer] = useState<Answer>();
  const { forceDeduplicationType } = props;
  useLayoutEffect(
    () => registerWhileShown(() => appLayoutWidget.register(forceDeduplicationType, setAnswer)),
    [forceDeduplicationType],
  );
  // The first layout doesn't render this one again, so that both come to rest.
  useLayoutEffect(() => {
    if (answer?.type === 'secondary') answer.update(props);
  });
  return {
    /** Until then layouts in the content would come first. */
    isRegistered: answer !== undefined,
    isSecondary: answer?.type === 'secondary',
    toolbarProps: answer?.type === 'primary' ? mergeAppLayoutProps(props, answer.discoveredProps) : null,
  };
}

/** The breadcrumbs that stand anywhere on the page, for the layout that shows the toolbar. */
export function useDiscoveredBreadcrumbs(hasToolbar: boolean): BreadcrumbGroupProps | null {
  const [discovered, setDiscovered] = useState<BreadcrumbGroupProps | null>(null);
  useEffect(() => {
    if (!hasToolbar) return;
    return registerWhileShown(() =>
      breadcrumbs.registerAppLayout((group) => setDiscovered(group as BreadcrumbGroupProps | null)),
    );
  }, [hasToolbar]);
  return hasToolbar ? discovered : null;
}

/*
 * Renders a toolbar from two sources: the internals of the layout that it sits in, and values
 * merged from the page's layouts, which win wherever they are defined. The resolved values decide
 * whether a panel covers the bar on a phone, and that one flag goes to the page block, the bar and
 * its triggers alike. The bar's height is tied to a setter in the internals, while the width of
 * the trigger area stays here and limits how many drawers get a trigger. Breadcrumbs, the phone
 * flag and the header variant come from the internals alone.
 */
import { clsx } from 'clsx';
import { useContainerMeasure } from '#src/kit/core/dom/use-size-observer';
import { InternalBreadcrumbGroup } from '../../navigation/breadcrumbs/internal-breadcrumb-group';
import { LayoutToolbar } from '../frame/layout-toolbar';
import { PanelTriggers } from '../frame/panel-triggers';
import { usePageBlock } from '../panels/use-page-block';
import { useReportedHeight } from '../panels/use-reported-height';
import testHooks from '../test-hooks.module.css';
import type { MergedToolbarProps } from './merge-app-layout-props';
import styles from './toolbar.module.css';
import type { ToolbarAppLayoutInternals } from './toolbar-internals';
import { getToolbarPlaces, isCoveredByPanel } from './toolbar-sizes';

/**
 * The internals are needed even when `toolbarProps` is complete, because some values have no
 * merged counterpart.
 */
interface UniversalToolbarProps {
  appLayoutInternals: ToolbarAppLayoutInternals;
  /** What all layouts of the page have for it. Without it the toolbar shows what its own layout has. */
  toolbarProps?: Partial<MergedToolbarProps>;
}

/** The one toolbar of a page. */
export function UniversalToolbar({
  appLayoutInternals: internals,
  toolbarProps = {},
}: UniversalToolbarProps) {
  const { isMobile, breadcrumbs, discoveredBreadcrumbs } = internals;
  // A default applies only where the merged value is undefined. A merged `activeDrawerId` of null
  // therefore stays null, meaning that no drawer is open, and doesn't fall back to this layout's
  // own drawer. The defaults are resolved one by one, so a partial `toolbarProps` mixes both
  // sources.
  const {
    ariaLabels = internals.ariaLabels,
    drawers = internals.drawers,
    activeDrawerId = internals.activeDrawer?.id ?? null,
    drawersFocusRef = internals.drawersFocusControl.refs.toggle,
    onActiveDrawerChange = internals.onActiveDrawerChange,
    hasNavigation = Boolean(internals.navigation),
    navigationOpen = internals.navigationOpen,
    navigationFocusRef = internals.navigationFocusControl.refs.toggle,
    onNavigationToggle = internals.onNavigationToggle,
    hasSplitPanel = true,
    splitPanelFocusRef = internals.splitPanelFocusControl.refs.toggle,
    splitPanelToggleProps = {
      ...internals.splitPanelToggleConfig,
      active: internals.splitPanelOpen,
      controlId: internals.splitPanelControlId,
      position: internals.splitPanelPosition,
    },
    onSplitPanelToggle = internals.onSplitPanelToggle,
  } = toolbarProps;

  // This has to use the resolved values: a panel that belongs to another layout covers this bar
  // just as well. Off a phone it is false, whatever is open.
  const isCovered = isCoveredByPanel({ isMobile, activeDrawerId, hasNavigation, navigationOpen });
  usePageBlock(isCovered);
  const heightRef = useReportedHeight(internals.setToolbarHeight);
  // The width is null until the first measurement, which off a phone gives 0 places; a phone has 2
  // regardless. The measured div is rendered even when there are no triggers, so the ref keeps its
  // element when drawers appear later.
  const [triggersWidth, triggersRef] = useContainerMeasure(({ contentBoxWidth }) => contentBoxWidth);
  // Both conditions count, since `hasSplitPanel` defaults to true and says nothing about whether
  // the toggle is displayed. The result also takes one place from the drawers, so the count and
  // the rendered trigger must use the same value.
  const hasSplitTrigger = hasSplitPanel && splitPanelToggleProps.displayed;

  return (
    <LayoutToolbar
      ref={heightRef}
      className={clsx(styles.toolbar, testHooks.toolbar)}
      isMobile={isMobile}
      hasHighContrast={internals.headerVariant === 'high-contrast'}
      ariaLabels={ariaLabels}
      disabled={isCovered}
      navigation={
        hasNavigation
          ? { isOpen: navigationOpen, toggleRef: navigationFocusRef, onToggle: onNavigationToggle }
          : undefined
      }
      breadcrumbs={
        (breadcrumbs || discoveredBreadcrumbs) && (
          <>
            {breadcrumbs}
            {discoveredBreadcrumbs && (
              <InternalBreadcrumbGroup
                {...discoveredBreadcrumbs}
                data-kelvraui-discovered-breadcrumbs
                __injectAnalyticsComponentMetadata
              />
            )}
          </>
        )
      }
      triggers={
        <div ref={triggersRef} className={styles.triggers}>
          {(drawers.length > 0 || hasSplitTrigger) && (
            <PanelTriggers
              orientation="horizontal"
              places={getToolbarPlaces(triggersWidth, hasSplitTrigger, isMobile)}
              drawers={drawers}
              activeDrawerId={activeDrawerId}
              ariaLabels={ariaLabels}
              toggleRef={drawersFocusRef}
              isMobile={isMobile}
              disabled={isCovered}
              hasTooltips
              onDrawerChange={onActiveDrawerChange}
              splitPanel={
                hasSplitTrigger
                  ? { ...splitPanelToggleProps, ref: splitPanelFocusRef, onClick: onSplitPanelToggle }
                  : undefined
              }
            />
          )}
        </div>
      }
    />
  );
}

/*
 * Settles defaults, labels and the open state of the navigation, finds the room that the page's
 * header and footer leave, and hands the result to one of three looks. AppLayout keeps the root
 * element and its refs, while the switch inside it picks the look, so the root is there before the
 * look has arrived. Whether the navigation is open is kept here: a look reports a change upwards,
 * and the new value comes down again as a prop. The looks other than the classic one come through
 * a dynamic import, and the classic one steps in when that fails.
 */
import { useKitI18n } from '#src/kit/core/contexts/kit-text';
import { emitEvent } from '#src/kit/core/events/component-event';
import { useControlledState } from '#src/kit/core/hooks/use-controlled-state';
import { useMergeRefs } from '#src/kit/core/hooks/use-refs';
import { useMobileViewport } from '#src/kit/core/looks/use-mobile-viewport';
import { isAppLayoutToolbarEnabled, isVisualRefresh } from '#src/kit/core/looks/visual-refresh';
import { devWarnOnce, IS_DEV_BUILD } from '#src/kit/core/registration/dev-warnings';
import { omitRootProps, pickRootProps, setDisplayName } from '#src/kit/core/registration/root-props';
import { useComponentRegistration } from '#src/kit/core/registration/use-component-registration';
import { onDemand } from '#src/shared/on-demand';
import { useOnDemand } from '#src/shared/use-on-demand';
import {
  type AppLayoutLabels,
  type AppLayoutProps,
  type AppLayoutVariantProps,
  type ContentType,
  labelNames,
} from './app-layout-props';
import { ClassicAppLayout } from './classic/classic-app-layout';
import { useAppLayoutPlacement } from './use-app-layout-placement';

/** The frame of a page: navigation on one side, tools or drawers on the other, the content between them. */
export function AppLayout({
  contentType = 'default',
  headerSelector = '#b #h',
  footerSelector = '#b #f',
  navigationWidth = 280,
  toolsWidth = 290,
  analyticsMetadata,
  ...props
}: AppLayoutProps) {
  // Defaults taken out of props above are put back here, so the report has the values in effect
  // rather than undefined.
  const { __internalRootRef } = useComponentRegistration(
    'AppLayout',
    describeUse({ ...props, contentType, navigationWidth, toolsWidth }),
    analyticsMetadata,
  );
  const [placementRef, placement] = useAppLayoutPlacement(headerSelector, footerSelector);
  const ariaLabels = useLabels(props.ariaLabels);
  const isMobile = useMobileViewport();
  const defaults = contentTypeDefaults[contentType];
  // The start value counts when the page doesn't control navigationOpen. A dashboard on a desktop
  // starts open, since true && !false is true; on a phone it starts closed, and a form starts
  // closed on both.
  const [navigationOpen, setNavigationOpen] = useControlledState(
    props.navigationOpen,
    props.onNavigationChange,
    defaults.navigationOpen && !isMobile,
    { componentName: 'AppLayout', controlledProp: 'navigationOpen', changeHandler: 'onNavigationChange' },
  );

  if (IS_DEV_BUILD && props.toolsOpen && props.toolsHide) {
    devWarnOnce(
      'AppLayout',
      'You have enabled both the `toolsOpen` prop and the `toolsHide` prop. This is not supported. Set `toolsOpen` to `false` when you set `toolsHide` to `true`.',
    );
  }

  // useMergeRefs is a hook called inside the JSX, so an early return above this line would change
  // the order of hooks between renders.
  return (
    <div {...pickRootProps(props)} ref={useMergeRefs<HTMLElement>(__internalRootRef, placementRef)}>
      <AppLayoutVariantSwitch
        {...omitRootProps(props)}
        placement={placement}
        ariaLabels={ariaLabels}
        contentType={contentType}
        minContentWidth={props.minContentWidth ?? defaults.minContentWidth}
        maxContentWidth={props.maxContentWidth ?? (isVisualRefresh() ? undefined : defaults.maxContentWidth)}
        navigationWidth={navigationWidth}
        toolsWidth={toolsWidth}
        navigationOpen={navigationOpen}
        onNavigationChange={({ detail }) => {
          setNavigationOpen(detail.open);
          emitEvent(props.onNavigationChange, detail);
        }}
      />
    </div>
  );
}
setDisplayName(AppLayout, 'AppLayout');

export const newerLooks = onDemand(() => import('./newer-looks'));

/** The one place that knows the looks. Most pages have the classic one, so the others come when they are needed. */
function AppLayoutVariantSwitch(props: AppLayoutVariantProps) {
  const isRefresh = isVisualRefresh();
  // With undefined nothing is asked for, so pages with the classic look don't fetch the others.
  const { value: looks, hasFailed } = useOnDemand(isRefresh ? newerLooks : undefined);
  if (!isRefresh || hasFailed) return <ClassicAppLayout {...props} />;
  // Still loading: the root element stands empty until the looks arrive.
  if (!looks) return null;
  const Look = isAppLayoutToolbarEnabled() ? looks.ToolbarAppLayout : looks.VisualRefreshAppLayout;
  return <Look {...props} />;
}

interface ContentTypeDefaults {
  navigationOpen: boolean;
  minContentWidth: number;
  maxContentWidth?: number;
}

const wide: ContentTypeDefaults = { navigationOpen: true, minContentWidth: 280 };

/**
 * A form with no maxContentWidth of its own gets 800 in the classic look and undefined in a
 * refreshed one.
 */
const contentTypeDefaults: Record<ContentType, ContentTypeDefaults> = {
  default: wide,
  dashboard: wide,
  cards: wide,
  table: wide,
  form: { ...wide, navigationOpen: false, maxContentWidth: 800 },
  wizard: { ...wide, navigationOpen: false, maxContentWidth: 1080 },
};

const reportedProps = [
  'contentType',
  'disableContentPaddings',
  'disableBodyScroll',
  'navigationWidth',
  'navigationHide',
  'toolsHide',
  'toolsWidth',
  'maxContentWidth',
  'minContentWidth',
  'stickyNotifications',
  'disableContentHeaderOverlap',
] as const;

function describeUse(props: AppLayoutProps) {
  // A drawersCount of null means that no drawers were given, 0 that the list was empty.
  return {
    props: Object.fromEntries(reportedProps.map((name) => [name, props[name]])),
    metadata: { drawersCount: props.drawers?.length ?? null, hasContentHeader: Boolean(props.contentHeader) },
  };
}

/**
 * Goes through labelNames rather than the given object, so each known label gets an entry even
 * when the page names none.
 */
function useLabels(given: AppLayoutLabels = {}): AppLayoutLabels {
  const i18n = useKitI18n('app-layout');
  return Object.fromEntries(labelNames.map((name) => [name, i18n(`ariaLabels.${name}`, given[name])]));
}

/** The kit's foundation, as the kit's other folders and the program see it. */
export { funnelEvents } from './analytics/funnel-events';
export { componentEvents, performanceEvents } from './analytics/performance-events';
export { ButtonDropdown } from './button-dropdown/button-dropdown';
export type { ButtonDropdownMainAction } from './button-dropdown/dropdown-triggers';
export {
  type ButtonDropdownProps,
  type CustomTriggerProps,
  InternalButtonDropdown,
  type InternalButtonDropdownProps,
} from './button-dropdown/internal-button-dropdown';
export { ButtonGroup, type ButtonGroupProps } from './button-group/button-group';
export { ButtonTriggerContext } from './contexts/button-trigger';
export { ContextResetBoundary } from './contexts/context-reset-boundary';
export { FormFieldContext, type FormFieldControl, useFormFieldContext } from './contexts/form-field';
export {
  FunnelContext,
  FunnelNameSelectorContext,
  FunnelStepContext,
  FunnelSubStepContext,
  useFunnelInfo,
  useFunnelNameSelector,
  useFunnelStep,
} from './contexts/funnel';
export { HeadingIdContext, InfoLinkLabelContext } from './contexts/heading';
export { InModalContext, useInModal } from './contexts/in-modal';
export { KitI18nContext, useKitI18n } from './contexts/kit-text';
export { LinkDefaultVariantContext } from './contexts/link-variant';
export { joinClassNames, joinStrings } from './dom/attribute-values';
export { getClippingAncestors } from './dom/clipping';
export {
  getLogicalClientX,
  getLogicalOffsetInlineStart,
  getLogicalPageX,
  getLogicalRect,
  getLogicalScrollInlineStart,
  isRightToLeft,
} from './dom/logical-geometry';
export { belongsToTree, containsNode, findAncestor, isDomNode, isHtmlElement } from './dom/nodes';
export { lockPageScroll, unlockPageScroll } from './dom/page-scroll-lock';
export { getRenderedText } from './dom/page-text';
export { getScrollbarSize } from './dom/scrollbar-size';
export { type SizeEntry, useContainerMeasure, useSizeObserver } from './dom/size-observer';
export { Dropdown, type DropdownProps } from './dropdown/dropdown';
export { DropdownPositionContext } from './dropdown/dropdown-position';
export { OptionsList, type OptionsListProps } from './dropdown/options-list';
export {
  ComponentEvent,
  type ComponentEventHandler,
  emitCancelableEvent,
  emitEvent,
  emitKeyEvent,
  type KeyEventDetail,
} from './events/component-event';
export { debounce } from './events/debounce';
export { hasModifierKeys, isModifierKey, isPlainPrimaryClick, KeyCodes, routeKeyPress } from './events/keys';
export { ListenerStore } from './events/listener-store';
export { assertSafeHref, useAnchorHref } from './events/safe-href';
export { sortByPriority } from './events/sort-by-priority';
export { throttle } from './events/throttle';
export { circleIndex } from './focus/circle-index';
export { FocusTrap, type FocusTrapControl, TabTrap } from './focus/focus-trap';
export {
  FOCUSABLE_SELECTOR,
  getFirstTabbable,
  getFocusableElements,
  getLastTabbable,
  getTabbableElements,
  scrollIntoViewNearest,
} from './focus/focusable-elements';
export { useKeyboardFocusMarker } from './focus/keyboard-focus-marker';
export {
  RovingFocusContext,
  type RovingFocusControl,
  RovingFocusProvider,
  useRovingFocus,
} from './focus/roving-focus';
export { useControlledState } from './hooks/controlled-state';
export { useDebounceCallback } from './hooks/debounce-callback';
export { useLatestCallback, useUpdateEffect } from './hooks/effects';
export { useInstanceId, usePrefixedId } from './hooks/ids';
export { type Focusable, useFocusForwarding, useMergeRefs } from './hooks/refs';
export { useRenderMarks } from './hooks/render-marks';
export { createSharedListenerHook, createSharedStateHook } from './hooks/shared-listeners';
export { useDescribedByText } from './live-region/described-by-text';
export { LiveAnnouncer } from './live-region/live-announcer';
export { ScreenReaderText } from './live-region/screen-reader-text';
export {
  BREAKPOINT_NAMES,
  BREAKPOINTS,
  type BreakpointName,
  MOBILE_MAX_WIDTH,
  matchBreakpoint,
  useContainerBreakpoint,
} from './looks/breakpoints';
export { CSS_CUSTOM_PROPERTIES, STICKY_OFFSET_VARIABLES } from './looks/custom-properties';
export { isMobileViewport, useMobileViewport } from './looks/mobile-viewport';
export {
  prefersNoMotion,
  useColorMode,
  useDensity,
  useInheritedModeClasses,
  useNoMotion,
} from './looks/mode-classes';
export { CONTEXT_CLASS_PATTERN, contextClassName, VisualContextScope } from './looks/visual-context';
export {
  getGlobalScope,
  isAppLayoutToolbarEnabled,
  isVisualRefresh,
  readGlobalFlag,
} from './looks/visual-refresh';
export type { ButtonDropdownItem, ButtonDropdownItems } from './menu/item-tree';
export type { ItemClickDetail } from './menu/menu-behaviour';
export { useDropdownOpenState } from './menu/open-state';
export { Modal, type ModalProps } from './modal/modal';
export { ModalPortal } from './modal/modal-portal';
export { KitTransition, type TransitionState } from './overlay/kit-transition';
export { Portal } from './overlay/portal';
export { Tooltip } from './overlay/tooltip';
export { getContainingBlock } from './popover/containing-block';
export type { PopoverPosition } from './popover/placement';
export { PopoverArrow } from './popover/popover-arrow';
export { PopoverBody } from './popover/popover-body';
export { PopoverContainer, type PopoverSize } from './popover/popover-container';
export {
  type AnalyticsMetadata,
  analyticsLabelAttribute,
  analyticsMetadataAttributes,
  type ComponentAnalytics,
  copyAnalyticsMetadataAttribute,
  mergeAnalyticsMetadata,
} from './registration/analytics-metadata';
export { devWarnOnce, IS_DEV_BUILD } from './registration/dev-warnings';
export { type KitBuild, KitBuildContext, type StyleMap, useKitStyles } from './registration/kit-build';
export { PACKAGE_VERSION } from './registration/kit-identity';
export { useMetadataRootRef } from './registration/metadata-root-ref';
export {
  getExternalProps,
  type InternalRootProps,
  objectRest,
  pickRootProps,
  type RootProps,
  setDisplayName,
} from './registration/root-props';
export { MetricsReporter, type UsageConfiguration, useUsageMetrics } from './registration/usage-metrics';
export { reportComponentUsage, useComponentRegistration } from './registration/use-component-registration';
export { recordPackageVersion } from './registration/version-registry';

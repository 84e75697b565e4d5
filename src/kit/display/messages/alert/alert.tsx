/*
 * Draws a message box with a status icon, and tells the funnel analytics when an error is on show.
 * The public component registers itself, settles the defaults, adds analytics attributes and
 * passes its props on to the internal one, which draws the box and sends no funnel events. Plugins
 * can add actions or replace the header and content, through hooks made when the module loads.
 * Visibility is not kept as state here: the close button calls the owner's handler, and the box
 * goes away when the owner passes a new visible value.
 */
import { clsx } from 'clsx';
import { type ReactNode, type Ref, type RefObject, useContext, useRef } from 'react';
import { funnelEvents } from '#src/kit/core/analytics/funnel-events';
import { FunnelSubStepContext, useFunnelInfo } from '#src/kit/core/contexts/funnel';
import { useKitI18n } from '#src/kit/core/contexts/kit-text';
import { LinkDefaultVariantContext, linksStandOut } from '#src/kit/core/contexts/link-variant';
import { type ComponentEventHandler, emitEvent } from '#src/kit/core/events/component-event';
import { useFunnelError } from '#src/kit/core/funnel/use-funnel-error';
import { useFunnelPlace } from '#src/kit/core/funnel/use-funnel-place';
import { type Focusable, useFocusForwarding, useMergeRefs } from '#src/kit/core/hooks/use-refs';
import { useContainerBreakpoint } from '#src/kit/core/looks/breakpoints';
import { VisualContextScope } from '#src/kit/core/looks/visual-context';
import { isVisualRefresh } from '#src/kit/core/looks/visual-refresh';
import { createUseDiscoveredActions } from '#src/kit/core/plugins/discovered-actions';
import { createUseDiscoveredContent } from '#src/kit/core/plugins/discovered-content';
import { pluginApi } from '#src/kit/core/plugins/plugin-api';
import {
  analyticsMetadataAttributes,
  type ComponentAnalytics,
  mergeAnalyticsMetadata,
} from '#src/kit/core/registration/analytics-metadata';
import {
  type InternalRootProps,
  pickRootProps,
  type RootProps,
  setDisplayName,
} from '#src/kit/core/registration/root-props';
import { useComponentRegistration } from '#src/kit/core/registration/use-component-registration';
import { InternalButton } from '../../buttons/button/button';
import { InternalIcon } from '../../icon/icon';
import { STATUS_ICONS } from '../../status/status-icons';
import { MESSAGE_HEADER_SELECTOR, MessageBody } from '../message-body/message-body';
import styles from './alert.module.css';
import testHooks from './test-hooks.module.css';

/**
 * The name picks the icon from STATUS_ICONS and a class such as type-error, so a new name needs an
 * entry in both.
 */
export type AlertType = 'info' | 'success' | 'warning' | 'error';

export interface AlertProps extends RootProps {
  ref?: Ref<Focusable>;
  type?: AlertType;
  /** The alert never hides by itself. */
  visible?: boolean;
  /**
   * Adds the close button, which reports through onDismiss and hides nothing by itself.
   */
  dismissible?: boolean;
  dismissAriaLabel?: string;
  header?: ReactNode;
  children?: ReactNode;
  action?: ReactNode;
  /** Makes a button where no action is given. */
  buttonText?: string;
  statusIconAriaLabel?: string;
  analyticsMetadata?: ComponentAnalytics;
  onButtonClick?: ComponentEventHandler;
  onDismiss?: ComponentEventHandler;
}

/**
 * The defaults are settled here and not left to InternalAlert, because the registration and the
 * error report need the final type and visible too.
 */
export function Alert({ type = 'info', visible = true, ...props }: AlertProps) {
  const { __internalRootRef } = useComponentRegistration(
    'Alert',
    { props: { type, visible, dismissible: props.dismissible } },
    mergeAnalyticsMetadata(props),
  );
  // The error report needs the root element, and so does the registration. useMergeRefs below
  // gives the one node to both.
  const root = useRef<HTMLElement>(null);
  // A hidden error does not count as shown. With type error, the flag turns true when visible
  // does; with type warning it stays false.
  useErrorReport(visible && type === 'error', root);
  return (
    <InternalAlert
      type={type}
      visible={visible}
      {...props}
      {...analyticsMetadataAttributes({
        component: { name: 'kelvraui.Alert', label: MESSAGE_HEADER_SELECTOR, properties: { type } },
      })}
      __internalRootRef={useMergeRefs(root, __internalRootRef)}
    />
  );
}
setDisplayName(Alert, 'Alert');

/**
 * Gathers the funnel details during render, where the contexts can be read, and leaves it to
 * useFunnelError to call back when the error is to be reported.
 */
function useErrorReport(isErrorShown: boolean, root: RefObject<HTMLElement | null>) {
  const { funnelInteractionId, funnelIdentifier, funnelErrorContext } = useFunnelInfo();
  const { subStepSelector, subStepErrorContext } = useContext(FunnelSubStepContext);
  const getFunnelPlace = useFunnelPlace();
  // An error inside a sub-step is reported for that sub-step, any other for the funnel as a whole,
  // so one call sends one event and not both. The place is asked for inside the callback, so it is
  // the one that holds at that moment.
  useFunnelError(isErrorShown, root, () => {
    if (subStepSelector) funnelEvents.funnelSubStepError({ ...getFunnelPlace(), subStepErrorContext });
    else funnelEvents.funnelError({ funnelInteractionId, funnelIdentifier, funnelErrorContext });
  });
}

const { alert, alertContent } = pluginApi.kelvrauiPluginsInternal;
/**
 * The hooks are made at module level, since making them during render would give React a new hook
 * on each pass. All alerts therefore share the same plugin registrations.
 */
const useDiscoveredActions = createUseDiscoveredActions(alert.onActionRegistered);
const useDiscoveredContent = createUseDiscoveredContent('alert', alertContent.onContentRegistered);

export function InternalAlert({
  ref,
  type,
  visible = true,
  dismissible = false,
  dismissAriaLabel,
  header,
  children,
  action,
  buttonText,
  statusIconAriaLabel,
  onButtonClick,
  onDismiss,
  __internalRootRef,
  ...props
}: AlertProps & InternalRootProps & { type: AlertType }) {
  const i18n = useKitI18n('alert');
  // Marks the element inside MessageBody that can take the focus. The caller's ref is tied to it
  // and not to the root div, which has refs of its own.
  const focusRef = useRef<HTMLDivElement>(null);
  useFocusForwarding(ref, focusRef);
  // One breakpoint is asked for, so the answer is compared with xs below, and any other answer
  // gives the narrow layout.
  const [breakpoint, breakpointRef] = useContainerBreakpoint(['xs']);
  const found = useDiscoveredActions(type);
  const replaced = useDiscoveredContent({ type, header, children });

  // It is enough that a plugin removes one of the two parts: the message then no longer has both a
  // header and a content.
  const isAnyRemoved = [replaced.headerReplacementType, replaced.contentReplacementType].includes('remove');
  // A big icon needs a header and children that are both truthy, both left in place, and the look
  // before the visual refresh. A header "Disk" with the text "Full" gets the big one there; the
  // header alone, or a content that a plugin removed, gets the normal size.
  const isIconBig = Boolean(header && children) && !isAnyRemoved && !isVisualRefresh();
  const { className, ...rootProps } = pickRootProps(props);

  // A hidden alert stays mounted, so its refs and hooks live on. The class hides it from view and
  // aria-hidden from assistive technology; while it is visible the attribute is undefined, which
  // leaves it out of the markup.
  return (
    <div
      {...rootProps}
      ref={useMergeRefs(breakpointRef, __internalRootRef)}
      className={clsx(className, !visible && styles.hidden)}
      aria-hidden={!visible || undefined}
      data-analytics-alert={type}
    >
      <LinkDefaultVariantContext value={linksStandOut}>
        <VisualContextScope contextName="alert" className={clsx(styles.alert, styles[`type-${type}`])}>
          <MessageBody
            focusRef={focusRef}
            isWide={breakpoint === 'xs'}
            icon={<InternalIcon name={STATUS_ICONS[type]} size={isIconBig ? 'big' : 'normal'} />}
            hasBigIcon={isIconBig}
            iconAriaLabel={statusIconAriaLabel}
            header={header}
            testUtilClasses={{
              actionSlot: testHooks['action-slot'],
              actionButton: testHooks['action-button'],
            }}
            action={action}
            buttonText={buttonText}
            onButtonClick={() => emitEvent(onButtonClick, null)}
            dismissButton={
              dismissible && (
                <div {...analyticsMetadataAttributes({ action: 'dismiss' })}>
                  <InternalButton
                    variant="icon"
                    iconName="close"
                    formAction="none"
                    ariaLabel={i18n('dismissAriaLabel', dismissAriaLabel)}
                    onClick={() => emitEvent(onDismiss, null)}
                  />
                </div>
              )
            }
            found={found}
            replaced={replaced}
          >
            {children}
          </MessageBody>
        </VisualContextScope>
      </LinkDefaultVariantContext>
    </div>
  );
}

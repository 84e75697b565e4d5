/*
 * Draws one message of a flashbar and ties it to plugins, metrics and screen readers. Two views of
 * the type run through it: the colour, where a loading message counts as "info", and the icon with
 * its label, where it counts as in progress. The list around it decides on the width and the
 * transition state, and the owner of the items removes a closed one.
 */
import { clsx } from 'clsx';
import type { Ref } from 'react';
import type { ComponentEvent } from '#src/kit/core/events/component-event';
import { useMergeRefs } from '#src/kit/core/hooks/use-refs';
import { LiveAnnouncer } from '#src/kit/core/live-region/live-announcer';
import { contextClassName } from '#src/kit/core/looks/visual-context';
import type { TransitionState } from '#src/kit/core/overlay/kit-transition';
import { createUseDiscoveredActions } from '#src/kit/core/plugins/discovered-actions';
import { createUseDiscoveredContent } from '#src/kit/core/plugins/discovered-content';
import { pluginApi } from '#src/kit/core/plugins/plugin-api';
import {
  analyticsMetadataAttributes,
  mergeAnalyticsMetadata,
} from '#src/kit/core/registration/analytics-metadata';
import { PACKAGE_VERSION } from '#src/kit/core/registration/kit-identity';
import { useMetadataRootRef } from '#src/kit/core/registration/use-metadata-root-ref';
import { InternalButton } from '../../buttons/button/button';
import { InternalIcon } from '../../icon/icon';
import { InternalSpinner } from '../../status/spinner/spinner';
import { STATUS_ICONS } from '../../status/status-icons';
import { MessageBody } from '../message-body/message-body';
import styles from './flash.module.css';
import { flashbarMetrics } from './flashbar-analytics';
import { type FlashbarItem, getFlashDisplayType } from './flashbar-item';
import testHooks from './test-hooks.module.css';

/**
 * Pairs a type with the name of its label, so a new type needs a line here to have an icon label.
 */
const iconLabelNames = {
  error: 'errorIconAriaLabel',
  warning: 'warningIconAriaLabel',
  success: 'successIconAriaLabel',
  info: 'infoIconAriaLabel',
  'in-progress': 'inProgressIconAriaLabel',
} as const;

/**
 * The keys are taken from the values of the table above, so the two can't drift apart. A label may
 * be missing.
 */
export type FlashIconLabels = Partial<Record<(typeof iconLabelNames)[keyof typeof iconLabelNames], string>>;

const { flashbar, flashContent } = pluginApi.kelvrauiPluginsInternal;
const useDiscoveredActions = createUseDiscoveredActions(flashbar.onActionRegistered);
const useDiscoveredContent = createUseDiscoveredContent('flash', flashContent.onContentRegistered);

interface FlashProps extends FlashbarItem {
  ref?: Ref<HTMLDivElement>;
  /** Whether there is room for the actions beside the text. */
  isWide: boolean;
  /**
   * Left out by lists that don't animate, and then no transition class is set.
   */
  transitionState?: TransitionState;
  i18nStrings: FlashIconLabels;
}

export function Flash({
  ref,
  id,
  type = 'info',
  header,
  content,
  loading = false,
  dismissible = false,
  dismissLabel,
  action,
  buttonText,
  ariaRole,
  isWide,
  transitionState,
  i18nStrings,
  onDismiss,
  onButtonClick,
  ...props
}: FlashProps) {
  // The remaining props still hold analyticsMetadata and statusIconAriaLabel, which are read from
  // there and not spread on the div.
  const metadataRef = useMetadataRootRef('Flash', PACKAGE_VERSION, mergeAnalyticsMetadata(props));
  const found = useDiscoveredActions(type);
  // Plugins know the main part as children, so the content is passed under that name.
  const replaced = useDiscoveredContent({ type, header, children: content });
  const displayType = getFlashDisplayType({ loading, type });
  // The item's own label wins over the shared ones. For a warning that is loading, displayType is
  // "info" while the label looked up is inProgressIconAriaLabel, to match the spinner.
  const iconLabel = props.statusIconAriaLabel ?? i18nStrings[iconLabelNames[loading ? 'in-progress' : type]];

  // The metric goes out before the owner's handler runs, as the handler may remove the message or
  // throw. The item's handler is optional, the metric is sent either way.
  function dismiss(event: ComponentEvent<object>) {
    flashbarMetrics.dismiss(displayType);
    onDismiss?.(event);
  }

  // The announcer is there for the role "status" alone. It reads the header and content through
  // the refs of the replaced parts, after the icon label, so the kind of message is said first. An
  // "alert" has its live region switched off and no announcer, and relies on getting the focus.
  return (
    <div
      ref={useMergeRefs<HTMLDivElement>(ref, metadataRef)}
      role={ariaRole}
      // It is made known by the focus or by the announcer below, and should not be said twice.
      aria-live={ariaRole && 'off'}
      data-itemid={id}
      data-analytics-flashbar={displayType}
      className={clsx(
        styles.flash,
        styles[`type-${displayType}`],
        transitionState && styles[transitionState],
        contextClassName(displayType === 'warning' ? 'flashbar-warning' : 'flashbar'),
      )}
    >
      <MessageBody
        isWide={isWide}
        icon={loading ? <InternalSpinner /> : <InternalIcon name={STATUS_ICONS[type]} />}
        iconAriaLabel={iconLabel}
        header={header}
        testUtilClasses={{
          actionSlot: testHooks['action-slot'],
          actionButton: testHooks['action-button'],
        }}
        action={action}
        buttonText={buttonText}
        onButtonClick={onButtonClick}
        dismissButton={
          dismissible && (
            <div {...analyticsMetadataAttributes({ action: 'dismiss' })}>
              <InternalButton
                variant="flashbar-icon"
                iconName="close"
                formAction="none"
                ariaLabel={dismissLabel}
                onClick={dismiss}
              />
            </div>
          )
        }
        found={found}
        replaced={replaced}
      >
        {content}
      </MessageBody>
      {ariaRole === 'status' && (
        <LiveAnnouncer source={[iconLabel, replaced.headerRef, replaced.contentRef]} />
      )}
    </div>
  );
}

import { clsx } from 'clsx';
import type { ComponentProps, ReactNode, Ref } from 'react';
import { useMergeRefs } from '#src/kit/core/hooks/use-refs';
import type { createUseDiscoveredActions } from '#src/kit/core/plugins/discovered-actions';
import type { createUseDiscoveredContent } from '#src/kit/core/plugins/discovered-content';
import { ReplaceableText } from '#src/kit/core/plugins/replaceable-text';
import styles from './message-body.module.css';
import { PluginActionsSlot } from './plugin-actions-slot';

/** Finds the header of a message that has one. */
export const MESSAGE_HEADER_SELECTOR = `.${styles.header}`;

/** Finds a message's own header and content, where nothing replaces them. */
export const MESSAGE_TEXT_SELECTOR = `.${styles['own-text']}`;

/** Finds the element that takes the focus when a message is to be read. */
export const MESSAGE_FOCUS_SELECTOR = `.${styles.message}`;

interface MessageBodyProps
  extends Pick<
    ComponentProps<typeof PluginActionsSlot>,
    'testUtilClasses' | 'action' | 'buttonText' | 'onButtonClick'
  > {
  /** For the element that takes the focus when the message is to be read. */
  focusRef?: Ref<HTMLDivElement>;
  /** Whether there is room for the actions beside the text. */
  isWide: boolean;
  icon: ReactNode;
  hasBigIcon?: boolean;
  iconAriaLabel: string | undefined;
  header: ReactNode;
  children: ReactNode;
  dismissButton: ReactNode;
  /** What scripts outside the kit add to the message and take over of it. */
  found: ReturnType<ReturnType<typeof createUseDiscoveredActions>>;
  replaced: ReturnType<ReturnType<typeof createUseDiscoveredContent>>;
}

/** What alerts and flash messages have in common: an icon, a text, actions and a button to close them. */
export function MessageBody({
  focusRef,
  isWide,
  icon,
  hasBigIcon = false,
  iconAriaLabel,
  header,
  children,
  testUtilClasses,
  action,
  buttonText,
  onButtonClick,
  dismissButton,
  found,
  replaced,
}: MessageBodyProps) {
  return (
    <div className={clsx(styles.body, isWide && styles.wide, hasBigIcon && styles['with-big-icon'])}>
      <div ref={focusRef} tabIndex={-1} className={styles.message}>
        <div className={styles.icon} {...(iconAriaLabel && { role: 'img', 'aria-label': iconAriaLabel })}>
          {icon}
        </div>
        <div className={styles.text}>
          <ReplaceableText
            className={header ? styles.header : undefined}
            ownClassName={styles['own-text']}
            replacementType={replaced.headerReplacementType}
            textRef={useMergeRefs(found.headerRef, replaced.headerRef)}
            replacementRef={replaced.replacementHeaderRef}
          >
            {header}
          </ReplaceableText>
          <ReplaceableText
            ownClassName={styles['own-text']}
            replacementType={replaced.contentReplacementType}
            textRef={useMergeRefs(found.contentRef, replaced.contentRef)}
            replacementRef={replaced.replacementContentRef}
          >
            {children}
          </ReplaceableText>
        </div>
      </div>
      <PluginActionsSlot
        className={styles.actions}
        testUtilClasses={testUtilClasses}
        action={action}
        buttonText={buttonText}
        onButtonClick={onButtonClick}
        discoveredActions={found.discoveredActions}
      />
      {dismissButton && <div className={styles.dismiss}>{dismissButton}</div>}
    </div>
  );
}

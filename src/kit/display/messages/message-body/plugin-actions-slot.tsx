import { clsx } from 'clsx';
import type { ReactNode } from 'react';
import type { ComponentEventHandler } from '#src/kit/core/events/component-event';
import { analyticsMetadataAttributes } from '#src/kit/core/registration/analytics-metadata';
import { InternalButton } from '../../buttons/button/button';
import styles from './plugin-actions-slot.module.css';

interface PluginActionsSlotProps {
  className?: string | undefined;
  /** Names by which test tools find the message's own action. */
  testUtilClasses: { actionSlot: string | undefined; actionButton: string | undefined };
  action?: ReactNode;
  /** Makes a button where no action is given. */
  buttonText?: string | undefined;
  onButtonClick?: ComponentEventHandler<object> | undefined;
  discoveredActions: readonly ReactNode[];
}

/** A message's own action, followed by those that scripts outside the kit add. */
export function PluginActionsSlot({
  className,
  testUtilClasses,
  action,
  buttonText,
  onButtonClick,
  discoveredActions,
}: PluginActionsSlotProps) {
  const ownAction = action ? (
    <div className={testUtilClasses.actionSlot}>{action}</div>
  ) : (
    buttonText && (
      <span {...analyticsMetadataAttributes({ action: 'buttonClick' })}>
        <InternalButton className={testUtilClasses.actionButton} formAction="none" onClick={onButtonClick}>
          {buttonText}
        </InternalButton>
      </span>
    )
  );
  if (!ownAction && discoveredActions.length === 0) return null;
  return (
    <div className={clsx(styles.root, className)}>
      {ownAction}
      {discoveredActions}
    </div>
  );
}

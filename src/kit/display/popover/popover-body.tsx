import { useEffect, useRef } from 'react';
import { useKitI18n } from '#src/kit/core/contexts/kit-text';
import type { Focusable } from '#src/kit/core/hooks/use-refs';
import styles from '#src/kit/core/popover/popover.module.css';
import { PopoverPanel, type PopoverPanelProps } from '#src/kit/core/popover/popover-panel';
import { analyticsMetadataAttributes } from '#src/kit/core/registration/analytics-metadata';
import { InternalButton } from '../buttons/button/button';

interface PopoverBodyProps extends PopoverPanelProps {
  dismissButton: boolean;
  dismissAriaLabel?: string | undefined;
  /** What the dismiss button tells a host console's analytics. */
  closeAnalyticsAction?: string | undefined;
}

/** A popover's panel with a button to close it, which takes the focus when it appears. */
export function PopoverBody({
  dismissButton,
  dismissAriaLabel,
  closeAnalyticsAction,
  onDismiss,
  ...panelProps
}: PopoverBodyProps) {
  const i18n = useKitI18n('popover');
  const buttonRef = useRef<Focusable>(null);

  useEffect(() => {
    // The popover may not be in its place yet, so the page must not scroll to it.
    if (dismissButton) buttonRef.current?.focus({ preventScroll: true });
  }, [dismissButton]);

  const dismissControl = dismissButton && (
    <div
      className={styles.dismiss}
      {...(closeAnalyticsAction && analyticsMetadataAttributes({ action: closeAnalyticsAction }))}
    >
      <InternalButton
        ref={buttonRef}
        variant="icon"
        formAction="none"
        iconName="close"
        className={styles['dismiss-control']}
        ariaLabel={i18n('dismissAriaLabel', dismissAriaLabel)}
        onClick={() => onDismiss?.()}
      />
    </div>
  );
  return <PopoverPanel {...panelProps} onDismiss={onDismiss} dismissControl={dismissControl} />;
}

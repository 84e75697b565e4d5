/*
 * Renders the inside of one content display row: a drag handle, a label and a switch. Label and
 * switch share one generated id, so a press on the text flips the switch.
 */
import type { ComponentProps } from 'react';
import { usePrefixedId } from '#src/kit/core/hooks/use-ids';
import { InternalIcon } from '#src/kit/display/icon/icon';
import { InternalToggle } from '#src/kit/forms/switches/toggle/toggle';
import styles from './content-display.module.css';

interface ContentDisplayOptionContentProps {
  label: string;
  visible: boolean;
  /**
   * Only disables the switch; whether it looks on still comes from `visible`.
   */
  alwaysVisible?: boolean;
  handleProps?: ComponentProps<'button'>;
  onToggle?(visible: boolean): void;
}

export function ContentDisplayOptionContent({
  label,
  visible,
  alwaysVisible,
  handleProps,
  onToggle,
}: ContentDisplayOptionContentProps) {
  const toggleId = usePrefixedId();
  return (
    <>
      <DragHandle {...handleProps} />
      <label htmlFor={toggleId} className={styles.label}>
        {label}
      </label>
      <InternalToggle
        controlId={toggleId}
        checked={visible}
        disabled={alwaysVisible}
        onChange={({ detail }) => onToggle?.(detail.checked)}
      />
    </>
  );
}

/**
 * The type and class stand after the spread, so `handleProps` can't replace them. A button without
 * a type would submit a form around it.
 */
function DragHandle(props: ComponentProps<'button'>) {
  return (
    <button {...props} type="button" className={styles.handle}>
      <InternalIcon name="drag-indicator" variant="subtle" />
    </button>
  );
}

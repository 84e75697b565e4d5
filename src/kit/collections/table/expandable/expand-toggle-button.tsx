/*
 * Draws the button that folds or unfolds a row and reports its clicks. It keeps no state: the
 * caret and `aria-expanded` change only when the caller passes another `isExpanded`.
 */
import { clsx } from 'clsx';
import { useRef } from 'react';
import { useRovingFocus } from '#src/kit/core/focus/roving-focus';
import { InternalIcon } from '#src/kit/display/icon/icon';
import styles from './expandable.module.css';

interface ExpandToggleButtonProps {
  isExpanded: boolean;
  label: string | undefined;
  onExpandableItemToggle(): void;
}

export function ExpandToggleButton({ isExpanded, label, onExpandableItemToggle }: ExpandToggleButtonProps) {
  const button = useRef<HTMLButtonElement>(null);
  // The roving focus decides the tab index, so that the button needn't be a tab stop of its own in
  // a grid.
  const { tabIndex } = useRovingFocus(button);
  return (
    <button
      ref={button}
      type="button"
      className={styles['expand-toggle']}
      tabIndex={tabIndex}
      aria-label={label}
      aria-expanded={isExpanded}
      onClick={onExpandableItemToggle}
    >
      <InternalIcon
        name="caret-down-filled"
        size="small"
        className={clsx(styles['expand-toggle-icon'], isExpanded && styles['expand-toggle-icon-expanded'])}
      />
    </button>
  );
}

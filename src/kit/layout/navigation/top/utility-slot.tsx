/*
 * Wraps a utility in a div whose classes name its type and, for a button, its variant and end
 * offset, so that styles can tell them apart. Further attributes go on the div, which lets the
 * measuring code find it by its data marks.
 */
import { clsx } from 'clsx';
import type { ComponentProps } from 'react';
import styles from './top-navigation.module.css';
import { TopNavigationUtility } from './top-navigation-utility';

interface UtilitySlotProps extends ComponentProps<typeof TopNavigationUtility> {
  [attribute: `data-${string}`]: string | number;
}

/** The room of a utility in the bar. */
export function UtilitySlot({ definition, hideText, offsetRight, ...attributes }: UtilitySlotProps) {
  const { type } = definition;
  return (
    <div
      {...attributes}
      className={clsx(
        styles.utility,
        styles[`utility-type-${type}`],
        type === 'button' && [
          styles[`utility-type-${type}-${definition.variant ?? 'link'}`],
          offsetRight && styles[`offset-right-${offsetRight}`],
        ],
      )}
    >
      <TopNavigationUtility definition={definition} hideText={hideText} offsetRight={offsetRight} />
    </div>
  );
}

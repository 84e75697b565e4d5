/*
 * Draws a native checkbox as a switch that its caller controls: a click only calls `onChange`, and
 * the switch moves once `checked` comes back changed.
 */
import type { ComponentProps } from 'react';
import { Icon } from '#src/widgets/kit-facade';
import styles from './toggle-switch.module.css';

interface ToggleSwitchProps {
  checked: boolean;
  disabled: boolean;
  /** Shown while the switch is on. */
  iconName: ComponentProps<typeof Icon>['name'];
  ariaLabel: string;
  dataCy: string;
  onChange: () => void;
}

/**
 * `checked`, `disabled` and `onChange` stay in `input`, which is spread onto the checkbox.
 */
export function ToggleSwitch({ iconName, ariaLabel, dataCy, ...input }: ToggleSwitchProps) {
  return (
    <label className={styles.switch}>
      <input {...input} type="checkbox" className={styles.input} aria-label={ariaLabel} data-cy={dataCy} />
      <span className={styles.track}>{input.checked && <Icon name={iconName} variant="inverted" />}</span>
    </label>
  );
}

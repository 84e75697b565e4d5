/*
 * Draws the bar above a stack of messages: an optional title, a count for each kind of message and
 * a button with an arrow. It keeps no state: `isExpanded` comes from the caller, and `onToggle`
 * asks the caller to change it. The click handler sits on the outer element alone, so a press of
 * the button, by pointer or by key, bubbles up to it and toggles once. A second handler on the
 * button would toggle twice.
 */
import { clsx } from 'clsx';
import type { Ref } from 'react';
import { contextClassName } from '#src/kit/core/looks/visual-context';
import { analyticsMetadataAttributes } from '#src/kit/core/registration/analytics-metadata';
import { type IconName, InternalIcon } from '../../../icon/icon';
import { STATUS_ICONS } from '../../../status/status-icons';
import type { FlashIconLabels } from '../flash';
import { countFlashTypes, type FlashbarItem } from '../flashbar-item';
import styles from './stack.module.css';

/**
 * Pairs each kind with the key of its label in `iconLabels`, in the order in which the counts
 * appear. `as const` keeps the literal types, which lets both halves of a pair serve as typed
 * keys.
 */
const NOTIFICATION_BAR_COUNTERS = [
  ['error', 'errorIconAriaLabel'],
  ['warning', 'warningIconAriaLabel'],
  ['success', 'successIconAriaLabel'],
  ['info', 'infoIconAriaLabel'],
  ['in-progress', 'inProgressIconAriaLabel'],
] as const;

interface NotificationBarProps {
  ref: Ref<HTMLDivElement>;
  items: readonly FlashbarItem[];
  isExpanded: boolean;
  text: string | undefined;
  buttonLabel: string | undefined;
  iconLabels: FlashIconLabels;
  /** Given to the element that counts the messages. */
  countId: string;
  listId: string;
  onToggle: () => void;
}

/** Tells how many messages of each kind there are. A click anywhere on it expands or collapses their pile. */
export function NotificationBar({ items, isExpanded, iconLabels, countId, ...props }: NotificationBarProps) {
  // A kind with a count of 0 is drawn too, as nothing filters the list: two errors and one info
  // show as 2, 0, 0, 1, 0.
  const counts = countFlashTypes(items);
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: for the pointer; keys press the button inside.
    // biome-ignore lint/a11y/useKeyWithClickEvents: the same.
    <div
      ref={props.ref}
      className={clsx(styles.bar, contextClassName('flashbar'))}
      onClick={props.onToggle}
      {...analyticsMetadataAttributes({
        action: 'expand',
        detail: { label: 'h2', expanded: `${!isExpanded}` },
      })}
    >
      <div role="status" aria-live="polite" id={countId} className={styles.status}>
        {props.text && <h2 className={styles.title}>{props.text}</h2>}
        {NOTIFICATION_BAR_COUNTERS.map(([type, labelName]) => (
          <NotificationBarTypeCount
            key={type}
            iconName={STATUS_ICONS[type]}
            label={iconLabels[labelName]}
            count={counts[type]}
          />
        ))}
      </div>
      <button
        type="button"
        className={styles.button}
        aria-controls={props.listId}
        aria-describedby={countId}
        aria-expanded={isExpanded}
        aria-label={props.buttonLabel}
      >
        <InternalIcon name="angle-down" className={clsx(isExpanded && styles['points-up'])} />
      </button>
    </div>
  );
}

interface NotificationBarTypeCountProps {
  iconName: IconName;
  label: string | undefined;
  count: number;
}

/**
 * Without a label the icon gets neither `role` nor `aria-label`. The number stands outside the
 * labelled element, as the label would otherwise take its place for screen readers.
 */
function NotificationBarTypeCount({ iconName, label, count }: NotificationBarTypeCountProps) {
  return (
    <span className={styles.count} title={label}>
      <span {...(label && { role: 'img', 'aria-label': label })}>
        <InternalIcon name={iconName} />
      </span>
      {count}
    </span>
  );
}

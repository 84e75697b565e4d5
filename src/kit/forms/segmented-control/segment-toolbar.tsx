/*
 * Renders a row of toggle buttons as one toolbar with a single tab stop. On each render the
 * toolbar picks that stop from the options that can take the focus, and hands each button its
 * option and two flags. Arrow keys move the focus in the DOM alone, without any state, and
 * choosing is left to a click on a button, so focus and selection may lie on different segments.
 * The selection stays with the caller, who is told the id through `onChoose`.
 */
import { clsx } from 'clsx';
import { type KeyboardEvent, type ReactNode, useRef } from 'react';
import { routeKeyPress } from '#src/kit/core/events/keys';
import { circleIndex } from '#src/kit/core/focus/circle-index';
import { useDisabledReason } from '#src/kit/display/buttons/button/use-disabled-reason';
import { type IconName, InternalIcon } from '#src/kit/display/icon/icon';
import styles from './segmented-control.module.css';

export interface SegmentOption {
  id: string;
  text?: string;
  iconName?: IconName;
  iconUrl?: string;
  iconSvg?: ReactNode;
  /** Names an option that has no text. */
  iconAlt?: string;
  disabled?: boolean;
  /** Keeps a disabled option within reach of the keyboard, to tell why. */
  disabledReason?: string;
}

interface SegmentToolbarProps {
  options: readonly SegmentOption[];
  selectedId: string | null | undefined;
  label: string | undefined;
  ariaLabelledby: string | undefined;
  onChoose(id: string): void;
}

export function SegmentToolbar({
  options,
  selectedId,
  label,
  ariaLabelledby,
  onChoose,
}: SegmentToolbarProps) {
  const focusable = options.filter(isFocusable);
  // Falls back to the first focusable option when the selected id is missing, unknown or on an
  // option that can't take the focus. Without that every button would have a tabIndex of -1, and
  // Tab would pass the toolbar by.
  const tabStop = focusable.find(({ id }) => id === selectedId) ?? focusable[0];
  return (
    <div
      role="toolbar"
      aria-label={label}
      aria-labelledby={ariaLabelledby}
      className={styles.toolbar}
      onKeyDown={moveFocus}
    >
      {options.map((option) => (
        <SegmentButton
          key={option.id}
          option={option}
          isSelected={option.id === selectedId}
          isTabStop={option === tabStop}
          onChoose={onChoose}
        />
      ))}
    </div>
  );
}

function moveFocus(event: KeyboardEvent<HTMLElement>) {
  // `:enabled` goes by the native attribute, which a disabled option with a reason doesn't get, so
  // that segment stays in the round.
  const segments = [...event.currentTarget.querySelectorAll<HTMLElement>('button:enabled')];
  const current = segments.indexOf(event.target as HTMLElement);
  // From the last of three, 2 + 1 = 3 lies past the range and comes round to 0.
  const moveBy = (step: number) => () =>
    segments[circleIndex(current + step, [0, segments.length - 1])]?.focus();
  routeKeyPress(event, { onInlineStart: moveBy(-1), onInlineEnd: moveBy(1) });
}

function isFocusable({ disabled, disabledReason }: SegmentOption): boolean {
  return !disabled || Boolean(disabledReason);
}

interface SegmentButtonProps {
  option: SegmentOption;
  isSelected: boolean;
  isTabStop: boolean;
  onChoose(id: string): void;
}

function SegmentButton({ option, isSelected, isTabStop, onChoose }: SegmentButtonProps) {
  const { id, text, iconName, iconUrl, iconSvg, iconAlt, disabled } = option;
  const button = useRef<HTMLButtonElement>(null);
  // Only a disabled option hands on its reason, so one left on an enabled option has no effect.
  const reason = useDisabledReason(button, disabled ? option.disabledReason : undefined);
  // A disabled option with a reason has no native attribute to stop a click, so leaving out
  // `onClick` is what keeps it from being chosen. The selected segment has no handler either, so
  // it is not reported again.
  return (
    <button
      ref={button}
      type="button"
      data-testid={id}
      {...reason?.attributes}
      aria-pressed={isSelected}
      aria-label={text ? undefined : iconAlt}
      aria-disabled={reason && true}
      disabled={!isFocusable(option)}
      tabIndex={isTabStop ? 0 : -1}
      className={clsx(styles.segment, isSelected && styles.selected, disabled && styles.disabled)}
      onClick={disabled || isSelected ? undefined : () => onChoose(id)}
    >
      {(iconName || iconUrl || iconSvg) && (
        <InternalIcon
          className={text ? styles['icon-with-text'] : undefined}
          name={iconName}
          url={iconUrl}
          svg={iconSvg}
          alt={iconAlt}
          variant={disabled ? 'disabled' : 'normal'}
        />
      )}
      <span>{text}</span>
      {reason?.content}
    </button>
  );
}

/*
 * Renders the button that opens a panel, with an optional tooltip that explains it. Pointer, focus
 * and key events on the wrapper only set a wish to hint; whether the tooltip appears is worked out
 * on each render from that wish, the text and what covers the screen. Each button also carries a
 * mark in its data attributes, by which another trigger can tell that focus came from one of its
 * kind.
 */
import { clsx } from 'clsx';
import { type FocusEvent, type KeyboardEvent, type ReactNode, type Ref, useRef, useState } from 'react';
import { KeyCodes } from '#src/kit/core/events/keys';
import { type Focusable, useFocusForwarding } from '#src/kit/core/hooks/use-refs';
import { createExclusiveTooltipHook } from '#src/kit/core/overlay/exclusive-tooltips';
import { Tooltip } from '#src/kit/core/overlay/tooltip';
import { type IconName, InternalIcon } from '#src/kit/display/icon/icon';
import styles from './trigger-button.module.css';

interface TriggerButtonProps {
  ref?: Ref<Focusable>;
  className?: string;
  ariaLabel?: string;
  ariaExpanded?: boolean;
  ariaControls?: string;
  iconName?: IconName;
  iconSvg?: ReactNode;
  badge?: boolean;
  testId?: string;
  disabled?: boolean;
  /** What it opens is open. */
  selected?: boolean;
  hasTooltip?: boolean;
  /** The label without it. */
  tooltipText?: string;
  /** On a phone an open drawer covers the place of the tooltip. */
  hasOpenDrawer?: boolean;
  isMobile?: boolean;
  isForPreviousActiveDrawer?: boolean;
  isForSplitPanel?: boolean;
  onClick?: () => void;
}

/**
 * Written to data-shift-focus on the button and read back in handleFocus as dataset.shiftFocus;
 * the two must stay in step.
 */
const triggerMark = 'kelvraui-layout-drawer-trigger';
/**
 * Created once for the module, so that all trigger buttons share the same hook. Creating it inside
 * the component would give each render a new one.
 */
const useTriggerTooltip = createExclusiveTooltipHook();

/** The round button that opens a panel. */
export function TriggerButton({
  ref,
  disabled = false,
  selected = false,
  hasTooltip = false,
  tooltipText,
  ...props
}: TriggerButtonProps) {
  const wrapper = useRef<HTMLSpanElement>(null);
  const button = useRef<HTMLButtonElement>(null);
  useFocusForwarding(ref, button);

  const [isHinting, setHinting] = useState(false);
  // An empty tooltipText also falls back to the label. If both are empty, no tooltip is shown.
  const text = tooltipText || props.ariaLabel || '';
  // On a phone with a drawer open this stays false even while isHinting is true; on a wide screen
  // the same state shows the tooltip.
  const isTooltipShown = hasTooltip && isHinting && text !== '' && !(props.isMobile && props.hasOpenDrawer);
  useTriggerTooltip(isTooltipShown, () => setHinting(false));

  // Decides whether focus should bring up the tooltip. When a drawer closes and its trigger gets
  // the focus back from the close button, which lacks the mark, no hint appears. Coming from a
  // neighbouring trigger it does appear, even on the button of the previous drawer. The split
  // panel's button hints on any focus.
  function handleFocus({ relatedTarget }: FocusEvent) {
    const isFromTrigger =
      relatedTarget instanceof HTMLElement && relatedTarget.dataset.shiftFocus === triggerMark;
    // The focus that a closed drawer gives back asks for no explanation.
    const isReturn = props.isForPreviousActiveDrawer && !props.isForSplitPanel && !isFromTrigger;
    setHinting(!isReturn);
  }

  // Without a tooltip this is false, and spreading it adds no listeners. The wrapper receives the
  // button's focus and blur because React lets them bubble.
  const hintListeners = hasTooltip && {
    onPointerEnter: () => setHinting(true),
    onPointerLeave: () => setHinting(false),
    onFocus: handleFocus,
    onBlur: () => setHinting(false),
    // Escape puts the hint away while the focus stays on the button.
    onKeyDown: ({ keyCode }: KeyboardEvent) => keyCode === KeyCodes.escape && setHinting(false),
  };
  return (
    <span ref={wrapper} className={styles.wrapper} {...hintListeners}>
      <button
        ref={button}
        type="button"
        className={clsx(props.className, styles.trigger, selected && styles.selected)}
        aria-label={props.ariaLabel}
        aria-expanded={props.ariaExpanded}
        aria-controls={props.ariaControls}
        aria-haspopup
        aria-disabled={disabled}
        disabled={disabled}
        data-testid={props.testId}
        data-shift-focus={triggerMark}
        onClick={(event) => {
          // Keeps the click from handlers on elements around the button.
          event.stopPropagation();
          // The pointer and the focus are usually still on the button after a click, so no leave
          // or blur would hide the tooltip.
          setHinting(false);
          props.onClick?.();
        }}
      >
        <InternalIcon name={props.iconName} svg={props.iconSvg} badge={props.badge} />
      </button>
      {isTooltipShown && <Tooltip className={styles.tooltip} trackRef={wrapper} value={text} />}
    </span>
  );
}

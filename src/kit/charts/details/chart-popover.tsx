import { clsx } from 'clsx';
import {
  type FocusEvent,
  type MouseEvent,
  type ReactNode,
  type Ref,
  type RefObject,
  useLayoutEffect,
  useRef,
} from 'react';
import { useOutsideEvent } from '#src/kit/core/events/use-outside-event';
import { useMergeRefs } from '#src/kit/core/hooks/use-refs';
import { PopoverArrow } from '#src/kit/core/popover/popover-arrow';
import { PopoverContainer, type PopoverSize } from '#src/kit/core/popover/popover-container';
import { PopoverBody } from '#src/kit/display/popover/popover-body';
import type { ChartPlotHandle } from '../plot/chart-plot';
import styles from './details.module.css';

interface ChartPopoverProps {
  ref: Ref<HTMLDivElement>;
  /** Fades the popover out. */
  isLeaving?: boolean;
  size: PopoverSize | undefined;
  title: ReactNode;
  footer: ReactNode;
  /** What the popover points at, and a name of that place: a change moves the popover. */
  trackRef: RefObject<Element | null>;
  trackKey: string | number;
  /** Presses in here don't count as outside. */
  containerRef: RefObject<Element | null>;
  /** Takes the focus of a popover that closes with it. */
  plotRef: RefObject<ChartPlotHandle | null>;
  /** Makes it a dialog that stays until it is dismissed. */
  dismissButton: boolean;
  dismissAriaLabel: string | undefined;
  onDismiss: (byPressOutside?: boolean) => void;
  onMouseLeave: (event: MouseEvent) => void;
  onBlur: (event: FocusEvent) => void;
  children: ReactNode;
}

/** Shows the values at the highlighted place of a chart. */
export function ChartPopover({
  ref,
  size = 'medium',
  dismissButton,
  onDismiss,
  footer,
  plotRef,
  ...props
}: ChartPopoverProps) {
  const rootRef = useRef<HTMLDivElement>(null);
  const isLeftByPress = useRef(false);

  useOutsideEvent('mousedown', [rootRef, props.containerRef], () => {
    isLeftByPress.current = true;
    onDismiss(true);
  });
  useFocusRescue(rootRef, plotRef, isLeftByPress);

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: it hears pointer and focus leave what it holds.
    <div
      ref={useMergeRefs(rootRef, ref)}
      className={clsx(styles.popover, props.isLeaving && styles.leaving)}
      tabIndex={-1}
      onMouseLeave={props.onMouseLeave}
      onBlur={props.onBlur}
    >
      <PopoverContainer
        position="right"
        size={size}
        trackRef={props.trackRef}
        trackKey={props.trackKey}
        arrow={() => <PopoverArrow />}
        keepPosition
        allowVerticalOverflow
        allowScrollToFit={dismissButton}
      >
        <PopoverBody
          className={styles.body}
          header={props.title}
          dismissButton={dismissButton}
          dismissAriaLabel={props.dismissAriaLabel}
          onDismiss={() => onDismiss()}
          overflowVisible="content"
        >
          {props.children}
          {footer && <div className={styles.footer}>{footer}</div>}
        </PopoverBody>
      </PopoverContainer>
    </div>
  );
}

/** Without the focus on the page, a dialog around the chart would not hear Escape. */
function useFocusRescue(
  popoverRef: RefObject<HTMLElement | null>,
  plotRef: RefObject<ChartPlotHandle | null>,
  isLeftByPress: RefObject<boolean>,
) {
  useLayoutEffect(() => {
    const popover = popoverRef.current;
    return () => {
      if (isLeftByPress.current || !popover?.contains(document.activeElement)) return;
      // What closes the popover may have a better place for the focus.
      setTimeout(() => {
        if (document.activeElement === document.body) plotRef.current?.focusPlot();
      });
    };
  }, [popoverRef, plotRef, isLeftByPress]);
}

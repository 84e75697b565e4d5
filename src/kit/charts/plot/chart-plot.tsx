/*
 * Renders a chart's svg and manages two levels of focus: the svg as a whole, and the
 * ApplicationController inside that stands for the active element. Tab lands on the svg, and one
 * of PLOT_KEYS, a press or an already active element passes the focus on inwards. While it is
 * inside, the svg gives up its name and its place in the tab order, and an outline marks the
 * active element. Owners hear of focus, keys and pointer through props, and move the focus through
 * the handle.
 */
import { clsx } from 'clsx';
import {
  type FocusEvent,
  type KeyboardEvent,
  type MouseEvent,
  type ReactNode,
  type Ref,
  type RefObject,
  useImperativeHandle,
  useRef,
  useState,
} from 'react';
import { useKitI18n } from '#src/kit/core/contexts/kit-text';
import { joinStrings } from '#src/kit/core/dom/attribute-values';
import { KeyCodes } from '#src/kit/core/events/keys';
import { usePrefixedId } from '#src/kit/core/hooks/use-ids';
import type { Focusable } from '#src/kit/core/hooks/use-refs';
import { LiveAnnouncer } from '#src/kit/core/live-region/live-announcer';
import { ApplicationController } from './application-controller';
import { ChartFocusOutline, type FocusOffset } from './chart-focus-outline';
import styles from './plot.module.css';

/**
 * What focusPlot focuses is the svg, but its focus handler passes the focus on if an element is
 * active. The other method goes straight inside, whether anything is active or not.
 */
export interface ChartPlotHandle {
  svg: SVGSVGElement | null;
  focusPlot(): void;
  focusApplication(): void;
}

interface ChartPlotProps {
  ref: Ref<ChartPlotHandle>;
  width: number;
  height: number;
  transform?: string;
  ariaLabel?: string;
  ariaLabelledby?: string;
  ariaRoleDescription?: string;
  ariaDescription?: string;
  ariaDescribedby?: string;
  /** Names what is active. A change has it read out again. */
  activeElementKey: string | undefined;
  activeElementRef: RefObject<SVGGraphicsElement | null>;
  activeElementFocusOffset?: FocusOffset;
  ariaLiveRegion?: string;
  isClickable: boolean;
  isPrecise?: boolean;
  onClick?: (event: MouseEvent) => void;
  onTouchStart?: () => void;
  onMouseMove?: (event: MouseEvent) => void;
  onMouseOut: (event: MouseEvent) => void;
  onKeyDown: (event: KeyboardEvent) => void;
  /**
   * The source is "mouse" if the focus follows a press that the plot has counted, otherwise
   * "keyboard", which includes focus set by code.
   */
  onApplicationFocus: (event: FocusEvent, source: 'mouse' | 'keyboard') => void;
  onApplicationBlur: (event: FocusEvent) => void;
  children: ReactNode;
}

/** The keys that lead into a chart and around in it. */
export const PLOT_KEYS = [
  KeyCodes.space,
  KeyCodes.enter,
  KeyCodes.up,
  KeyCodes.left,
  KeyCodes.right,
  KeyCodes.down,
];

/** A chart's drawing. Tab reaches it as a whole; a key or a press then leads to the active element inside. */
export function ChartPlot({
  ref,
  activeElementKey,
  activeElementRef,
  activeElementFocusOffset = { x: 3, y: 3 },
  ariaDescription,
  children,
  ...props
}: ChartPlotProps) {
  const i18n = useKitI18n('[charts]');
  const descriptionId = usePrefixedId('kelvraui-chart-plot__description');
  const svgRef = useRef<SVGSVGElement>(null);
  const applicationRef = useRef<Focusable>(null);
  // Set by each mouse-down, read when focus or a click follows, and cleared once the focus has
  // arrived inside. It needs no render, so it is a ref.
  const isPressed = useRef(false);
  // While this is true the svg has a tabindex of -1, so that Shift+Tab from inside leaves the
  // chart instead of stopping at its own svg.
  const [isApplicationFocused, setApplicationFocused] = useState(false);

  const focusApplication = () => applicationRef.current?.focus();
  useImperativeHandle(ref, () => ({
    svg: svgRef.current,
    focusPlot: () => svgRef.current?.focus({ preventScroll: true }),
    focusApplication,
  }));

  function onFocus({ target, currentTarget }: FocusEvent) {
    // Focus events from inside bubble up to here, and only the svg's own may be passed on. After
    // Tab with nothing active, the focus stays on the svg until a key leads on.
    if (target === currentTarget && (isPressed.current || activeElementKey)) focusApplication();
  }

  function onKeyDown(event: KeyboardEvent) {
    // Keys pressed inside bubble up to here as well, but those belong to the owner's onKeyDown.
    // Acting on them would focus the application again with every step.
    if (event.target !== event.currentTarget || !PLOT_KEYS.includes(event.keyCode)) return;
    // Space and the arrow keys would otherwise scroll the page.
    event.preventDefault();
    focusApplication();
  }

  function onClick(event: MouseEvent) {
    // A plot that had the focus before the press was not told of it again.
    if (isPressed.current && document.activeElement === svgRef.current) focusApplication();
    props.onClick?.(event);
  }

  function onApplicationFocus(event: FocusEvent) {
    // The press has to be read before it is cleared. If it stayed set, a later focus by key would
    // be reported as coming from the mouse.
    props.onApplicationFocus(event, isPressed.current ? 'mouse' : 'keyboard');
    isPressed.current = false;
    setApplicationFocused(true);
  }

  function onApplicationBlur(event: FocusEvent) {
    // The owner is told first; the svg's names and tab stop come back with the next render.
    props.onApplicationBlur(event);
    setApplicationFocused(false);
  }

  // Else screen readers would repeat all this with every step inside.
  const labelling = !isApplicationFocused && {
    'aria-label': props.ariaLabel,
    'aria-labelledby': props.ariaLabelledby,
    'aria-describedby': joinStrings(ariaDescription && descriptionId, props.ariaDescribedby),
    'aria-roledescription': i18n('i18nStrings.chartAriaRoleDescription', props.ariaRoleDescription),
  };

  return (
    <>
      {/* biome-ignore lint/a11y: named by its owner, without the tooltip of a title; its keys are heard inside. */}
      <svg
        ref={svgRef}
        className={clsx(
          styles.plot,
          props.isClickable && styles.clickable,
          props.isPrecise && styles.precise,
        )}
        width={props.width}
        height={props.height}
        role="application"
        aria-hidden="false"
        tabIndex={isApplicationFocused ? -1 : 0}
        {...labelling}
        onMouseDown={(event) => {
          // Inner elements handle the press first. If one of them has prevented the default, as a
          // pie's segments do, the press doesn't lead the focus inside.
          isPressed.current = !event.defaultPrevented;
        }}
        onMouseMove={props.onMouseMove}
        onMouseOut={props.onMouseOut}
        onClick={onClick}
        onTouchStart={props.onTouchStart}
        onFocus={onFocus}
        onKeyDown={onKeyDown}
      >
        {labelling && ariaDescription && <desc id={descriptionId}>{ariaDescription}</desc>}
        <g transform={props.transform}>
          <ApplicationController
            ref={applicationRef}
            activeElementKey={activeElementKey}
            activeElementRef={activeElementRef}
            onFocus={onApplicationFocus}
            onBlur={onApplicationBlur}
            onKeyDown={props.onKeyDown}
          />
          {children}
          {isApplicationFocused && activeElementKey && (
            <ChartFocusOutline elementRef={activeElementRef} offset={activeElementFocusOffset} />
          )}
        </g>
      </svg>
      <LiveAnnouncer>{props.ariaLiveRegion}</LiveAnnouncer>
    </>
  );
}

/*
 * Lets the user change a column's width from the end of its header cell. `mode` leads the way: a
 * press starts `pointer`, in which `followPointer` supplies the widths, and a click without a drag
 * starts `keyboard`, in which the separator has the focus and takes the arrow keys. Both send
 * their widths through `resize` and end in `finish`, which commits once. The widths themselves are
 * stored by the caller; what is kept here serves the separator's value and the tracker line.
 */
import { clsx } from 'clsx';
import { type KeyboardEvent, useContext, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { flushSync } from 'react-dom';
import { getLogicalRect } from '#src/kit/core/dom/logical-geometry';
import { routeKeyPress } from '#src/kit/core/events/keys';
import { useRovingFocus } from '#src/kit/core/focus/roving-focus';
import { usePrefixedId } from '#src/kit/core/hooks/use-ids';
import { KitBuildContext, useKitStyles } from '#src/kit/core/registration/kit-build';
import { useEventCallback } from '#src/shared/use-event-callback';
import { SUPPRESS_NAVIGATION } from '../grid-navigation/grid-elements';
import sheet from './column-resizer.module.css';
import { DEFAULT_COLUMN_WIDTH } from './column-widths';
import { followPointer, getHeaderWidth } from './resize-drag';

/** In px. */
const KEYBOARD_STEP = 10;

interface ColumnResizerProps {
  /** May be told a width below the least one. */
  onWidthUpdate(width: number): void;
  /**
   * Called once when a resize ends, after the last `onWidthUpdate`.
   */
  onWidthUpdateCommit(): void;
  minWidth?: number;
  tabIndex: number;
  focusId: string;
  showFocusRing: boolean;
  ariaLabelledby: string;
  roleDescription?: string;
}

/** The handle at the end of a header cell. It is dragged, or activated and then moved with the arrow keys. */
export function ColumnResizer({ minWidth = DEFAULT_COLUMN_WIDTH, focusId, ...props }: ColumnResizerProps) {
  const styles = useKitStyles(sheet);
  const { reduced } = useContext(KitBuildContext);
  const handle = useRef<HTMLButtonElement>(null);
  const separator = useRef<HTMLSpanElement>(null);
  const separatorId = usePrefixedId();
  const { tabIndex } = useRovingFocus(handle, { tabIndex: props.tabIndex });
  const [mode, setMode] = useState<'pointer' | 'keyboard'>();
  // A copy for the separator's value and the tracker, never below the least width. The cell itself
  // gets its width through `onWidthUpdate`.
  const [width, setWidth] = useState(0);
  // Lets the click handler tell a drag from a plain click. A ref, as nothing drawn depends on it.
  const widthAtPress = useRef(0);
  const measure = () => setWidth(getHeaderWidth(handle.current));

  // Drawn at once: the next step starts from the cell's new width, and the commit reports it.
  const resize = useEventCallback((asked: number) =>
    flushSync(() => {
      // Limited here for display, while the caller is told the width as asked and limits it
      // itself. With a least width of 180, asking for 170 shows 180.
      setWidth(Math.max(asked, minWidth));
      props.onWidthUpdate(asked);
    }),
  );
  // Reached from the pointer's release, or from the separator's blur in keyboard mode. Since
  // `resize` has drawn its change by then, the commit sees the final widths.
  const finish = useEventCallback(() => {
    setMode(undefined);
    props.onWidthUpdateCommit();
  });

  useEffect(() => {
    const cell = handle.current?.closest('th');
    // What `followPointer` returns becomes the effect's cleanup, so the following stops when the
    // mode changes or the handle goes away in the middle of a drag.
    if (mode === 'pointer' && cell) return followPointer(cell, { onWidth: resize, onEnd: finish });
  }, [mode, resize, finish]);

  useLayoutEffect(() => {
    // The focus can move only once the mode is drawn, because until then the separator is hidden
    // from assistive technology.
    if (mode === 'keyboard') separator.current?.focus();
    const bodyClass = styles['resize-active'];
    if (mode !== 'pointer' || !bodyClass) return;
    document.body.classList.add(bodyClass);
    // Also runs when the handle unmounts during a drag; otherwise the class would stay on the
    // page.
    return () => document.body.classList.remove(bodyClass);
  }, [mode, styles]);

  useLayoutEffect(() => {
    // Runs anew for each width. The cleanup hides the line and the next call shows it in its new
    // place before the browser paints, so it doesn't flicker.
    if (mode && handle.current) return showTracker(handle.current, width, `.${styles.tracker}`);
  }, [mode, width, styles]);

  function moveByKey(event: KeyboardEvent) {
    // Wraps an action so that a key used here neither scrolls the page nor reaches the table's own
    // navigation. Other keys pass through untouched.
    const handled = (act: () => void) => () => {
      event.preventDefault();
      event.stopPropagation();
      act();
    };
    // Moving the focus is all it takes: the separator's blur calls `finish`. Calling that here too
    // would report the widths twice.
    const leave = handled(() => handle.current?.focus());
    // Each step starts from the width the cell really has, so keys held down add up, and at the
    // least width a further step down changes nothing.
    routeKeyPress(event, {
      onInlineStart: handled(() => resize(getHeaderWidth(handle.current) - KEYBOARD_STEP)),
      onInlineEnd: handled(() => resize(getHeaderWidth(handle.current) + KEYBOARD_STEP)),
      onActivate: leave,
      onEscape: leave,
    });
  }

  return (
    <>
      <button
        ref={handle}
        type="button"
        className={clsx(styles.resizer, (props.showFocusRing || mode === 'keyboard') && styles['has-focus'])}
        tabIndex={tabIndex}
        aria-roledescription={props.roleDescription}
        aria-labelledby={props.ariaLabelledby}
        data-focus-id={focusId}
        onPointerDown={(event) => {
          if (event.button !== 0) return;
          // Ends a keyboard resize that is still going on. This must come before `setMode`,
          // because the blur calls `finish`, which clears the mode and would otherwise cancel the
          // drag just begun.
          separator.current?.blur();
          measure();
          widthAtPress.current = getHeaderWidth(handle.current);
          setMode('pointer');
        }}
        onMouseDown={(event) => event.preventDefault()}
        onClick={(event) => {
          // The handle follows the pointer, so a drag ends in a click on it too.
          if (event.detail > 0 && getHeaderWidth(handle.current) !== widthAtPress.current) return;
          // Enter or Space on the handle gives a click with a `detail` of 0, which gets here
          // whatever was pressed before. Measuring first gives the separator its value before it
          // takes the focus.
          measure();
          setMode('keyboard');
        }}
      />
      {/* biome-ignore lint/a11y/useSemanticElements: this separator takes the focus and has a value. */}
      <span
        ref={separator}
        id={separatorId}
        className={clsx(styles.divider, mode && styles['divider-active'])}
        role="separator"
        tabIndex={-1}
        aria-hidden={mode !== 'keyboard'}
        aria-labelledby={props.ariaLabelledby}
        aria-orientation="vertical"
        aria-valuenow={width}
        aria-valuetext={width.toFixed(0)}
        aria-valuemin={minWidth}
        data-focus-id={focusId}
        {...(!reduced && SUPPRESS_NAVIGATION)}
        onKeyDown={moveByKey}
        onBlur={finish}
      />
    </>
  );
}

/** Draws the line through the rows at which the column ends. Returns a function that hides it. */
function showTracker(handle: HTMLElement, width: number, selector: string) {
  const cell = handle.closest('th');
  // Expects the tracker inside the same `data-selection-root` as the header cell, and the table
  // inside the tracker's parent. If one of them is absent nothing is drawn, and resizing works
  // without the line.
  const tracker = handle.closest('[data-selection-root]')?.querySelector<HTMLElement>(selector);
  const table = tracker?.parentElement?.querySelector('table');
  if (!cell || !tracker || !table) return;
  const { insetInlineStart, blockSize } = getLogicalRect(cell);
  tracker.style.insetBlockStart = `${blockSize}px`;
  // The line is placed relative to the table. With the table starting at 50, the cell at 250 and a
  // width of 210, it stands at 250 + 210 - 50 - 1 = 409 px, on the column's last pixel.
  tracker.style.insetInlineStart = `${insetInlineStart + width - getLogicalRect(table).insetInlineStart - 1}px`;
  tracker.hidden = false;
  return () => {
    tracker.hidden = true;
  };
}

/**
 * Drawn once per table and hidden at first. `showTracker` shows it by changing the element
 * directly, and as the `hidden` prop never changes, a new render doesn't undo that.
 */
export function ResizeTracker() {
  return <span className={useKitStyles(sheet).tracker} hidden />;
}

/** The line at the end of a header cell that can't be resized. */
export function ResizeDivider() {
  const styles = useKitStyles(sheet);
  return <span className={clsx(styles.divider, styles['divider-disabled'])} />;
}

/*
 * Gives the split panel its outer shape in two places, below the content and beside it. Both
 * frames take ready-made parts from the caller and read state, sizes and the toggle from the
 * layout's context. They share one rule: while closed, a click on the panel opens it, and the
 * opening button has no handler of its own because its click bubbles up. Closing hides the content
 * without unmounting it, so a frame that remains keeps its children's state.
 */
import { clsx } from 'clsx';
import type { ReactNode, RefCallback } from 'react';
import { isOwnEvent } from '#src/kit/core/dom/nodes';
import { useScrollTabStop } from '#src/kit/core/focus/use-scroll-tab-stop';
import { isAppLayoutToolbarEnabled, isVisualRefresh } from '#src/kit/core/looks/visual-refresh';
import type { RootProps } from '#src/kit/core/registration/root-props';
import { InternalButton } from '#src/kit/display/buttons/button/button';
import { useSplitPanelContext } from '../app-layout/panels/split-panel-context';
import { useReportedHeight } from '../app-layout/panels/use-reported-height';
import styles from './split-panel.module.css';

interface SplitPanelFrameProps {
  baseProps: RootProps;
  splitPanelRef: RefCallback<HTMLElement>;
  /** The id of the title. */
  panelHeaderId: string;
  /**
   * Names the button that opens a closed panel, which has an icon and no text.
   */
  openButtonAriaLabel?: string;
  resizeHandle: ReactNode;
  /**
   * Holds the title element that carries panelHeaderId, from which the section takes its name.
   */
  header: ReactNode;
  children: ReactNode;
}

/** Below the content, over the width that the layout leaves. Closed, it shows its header. */
export function SplitPanelBottom({ baseProps, header, children, ...props }: SplitPanelFrameProps) {
  const context = useSplitPanelContext();
  const { isOpen, refs, reportHeaderHeight, contentWidthStyles } = context;
  // The layout learns the height through its callback. The ref sits on the header's outer element,
  // which is rendered open or closed.
  const headerRef = useReportedHeight(reportHeaderHeight);
  // With a toolbar nothing of a closed panel is left, and the button that opens it stands there.
  const hasToolbar = isAppLayoutToolbarEnabled();

  // A handler on the opening button as well would toggle twice for one click. The offsets become
  // logical insets: 280 and 0 give "280px 0px", from the start and the end edge. The size is set
  // while open; closed, the height is left to the style sheet. With a toolbar the button here
  // leaves refs.toggle alone.
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions lint/a11y/useKeyWithClickEvents: keys use the button inside.
    <div
      {...baseProps}
      ref={props.splitPanelRef}
      className={clsx(
        baseProps.className,
        styles.panel,
        styles['position-bottom'],
        isVisualRefresh() && styles.refresh,
        !isOpen && [styles.closed, hasToolbar && styles.gone],
        context.disableContentPaddings && styles['disable-content-paddings'],
      )}
      style={{
        insetBlockEnd: context.bottomOffset,
        insetInline: `${context.leftOffset}px ${context.rightOffset}px`,
        blockSize: isOpen ? context.size : undefined,
      }}
      onClick={(event) => !isOpen && isOwnEvent(event) && context.onToggle()}
    >
      {isOpen && <div className={styles['slider-wrapper-bottom']}>{props.resizeHandle}</div>}
      <section className={styles.column} aria-labelledby={props.panelHeaderId}>
        <div ref={headerRef} className={styles.inset}>
          <div className={styles.header} style={contentWidthStyles}>
            {header}
            {!isOpen && (
              <InternalButton
                ref={hasToolbar ? undefined : refs.toggle}
                variant="icon"
                iconName="angle-up"
                formAction="none"
                ariaLabel={props.openButtonAriaLabel}
                ariaExpanded={false}
              />
            )}
          </div>
        </div>
        <div {...useScrollTabStop(isOpen)} className={clsx(styles.inset, styles.content)} hidden={!isOpen}>
          <div style={contentWidthStyles}>{children}</div>
        </div>
      </section>
    </div>
  );
}

/** Fills the column that the layout gives it. Closed, it is a strip with a button, or nothing at all. */
export function SplitPanelSide({ baseProps, header, children, ...props }: SplitPanelFrameProps) {
  const { isOpen, size, refs, onToggle } = useSplitPanelContext();
  const isRefresh = isVisualRefresh();
  // The header lies inside the hidden content, unlike at the bottom, so a closed strip shows its
  // button alone. In the refreshed look that button does not take refs.toggle. The click handler
  // sits on the section and does nothing while open, so clicks in the content don't close the
  // panel.
  return (
    <div
      {...baseProps}
      ref={props.splitPanelRef}
      className={clsx(
        baseProps.className,
        styles.panel,
        styles['position-side'],
        !isOpen && [styles.closed, isRefresh && styles.gone],
      )}
      style={{ inlineSize: isOpen ? size : undefined }}
    >
      {/* biome-ignore lint/a11y/useKeyWithClickEvents: keys use the button inside. */}
      <section
        className={styles.column}
        aria-labelledby={props.panelHeaderId}
        onClick={(event) => !isOpen && isOwnEvent(event) && onToggle()}
      >
        {isOpen ? (
          <div className={styles['slider-wrapper-side']}>{props.resizeHandle}</div>
        ) : (
          <div className={styles['open-button-side']}>
            <InternalButton
              ref={isRefresh ? undefined : refs.toggle}
              variant="icon"
              iconName="angle-left"
              formAction="none"
              ariaLabel={props.openButtonAriaLabel}
              ariaExpanded={false}
            />
          </div>
        )}
        <div {...useScrollTabStop(isOpen)} className={clsx(styles.inset, styles.content)} hidden={!isOpen}>
          <div className={styles.header}>{header}</div>
          {children}
        </div>
      </section>
    </div>
  );
}

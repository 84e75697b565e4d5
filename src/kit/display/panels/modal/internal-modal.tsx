/*
 * Renders a dialog on an overlay that its owner shows and hides: the escape key, the close button
 * and a click beside the dialog only report a reason through onDismiss. The root element is
 * overlay and scroller in one, and the box within it can take the focus and hears the keys. While
 * visible is true, effects lock the page's scrolling and stack the root, and the focus trap is
 * active; when it turns false the markup stays and gets a hidden class. The mouse handlers share a
 * ref that remembers where the press began.
 */
import { clsx } from 'clsx';
import { type MouseEvent, type ReactNode, useCallback, useEffect, useRef, useState } from 'react';
import { ContextResetBoundary } from '#src/kit/core/contexts/context-reset-boundary';
import { FunnelNameSelectorContext } from '#src/kit/core/contexts/funnel';
import { InModalContext } from '#src/kit/core/contexts/in-modal';
import { useKitI18n } from '#src/kit/core/contexts/kit-text';
import { lockPageScroll, unlockPageScroll } from '#src/kit/core/dom/page-scroll-lock';
import { useContainerMeasure } from '#src/kit/core/dom/use-size-observer';
import { type ComponentEventHandler, emitEvent } from '#src/kit/core/events/component-event';
import { KeyCodes } from '#src/kit/core/events/keys';
import { FocusTrap } from '#src/kit/core/focus/focus-trap';
import { useFunnelSubStep } from '#src/kit/core/funnel/use-funnel-sub-step';
import { usePrefixedId } from '#src/kit/core/hooks/use-ids';
import { useMergeRefs } from '#src/kit/core/hooks/use-refs';
import { useContainerBreakpoint } from '#src/kit/core/looks/breakpoints';
import { isVisualRefresh } from '#src/kit/core/looks/visual-refresh';
import { useStacking } from '#src/kit/core/overlay/use-stacking';
import { analyticsMetadataAttributes } from '#src/kit/core/registration/analytics-metadata';
import { type InternalRootProps, pickRootProps, type RootProps } from '#src/kit/core/registration/root-props';
import { InternalButton } from '../../buttons/button/button';
import { InternalHeader } from '../header/header';
import styles from './modal.module.css';

export interface ModalDismissDetail {
  reason: 'closeButton' | 'overlay' | 'keyboard';
}

export interface ModalBodyProps extends RootProps {
  /** A hidden dialog keeps the state of its content. */
  visible: boolean;
  header?: ReactNode;
  children?: ReactNode;
  /** Usually the dialog's buttons. It stays in view while the content scrolls. */
  footer?: ReactNode;
  size?: 'small' | 'medium' | 'large' | 'max';
  disableContentPaddings?: boolean;
  closeAriaLabel?: string;
  /** Asks the owner to hide the dialog, which never hides itself. */
  onDismiss?: ComponentEventHandler<ModalDismissDetail>;
}

export interface InternalModalProps extends ModalBodyProps, InternalRootProps {
  __injectAnalyticsComponentMetadata?: boolean;
}

/**
 * Kept outside the component so that the context value is the same object on every render and its
 * readers don't render again for nothing.
 */
const insideModal = { isInModal: true };

export function InternalModal({
  visible,
  header,
  children,
  footer,
  size = 'medium',
  disableContentPaddings = false,
  closeAriaLabel,
  onDismiss,
  __injectAnalyticsComponentMetadata = false,
  __internalRootRef,
  ...props
}: InternalModalProps) {
  const { className, ...rootProps } = pickRootProps(props);
  const ownId = usePrefixedId();
  // The dialog is labelled by its header through this id: an id of terms gives terms-header, and
  // without one the generated id takes its place.
  const headerId = `${rootProps.id ?? ownId}-header`;
  const i18n = useKitI18n('modal');
  const refreshClass = isVisualRefresh() && styles.refresh;

  const root = useRef<HTMLDivElement>(null);
  const [breakpoint, breakpointRef] = useContainerBreakpoint(['xs']);
  const rootRef = useMergeRefs(root, breakpointRef, __internalRootRef);
  // The footer stays in view at the bottom of the scroller, so its height becomes scroll padding
  // there; a field scrolled into view then stops above it.
  const [footerHeight, footerRef] = useContainerMeasure(
    ({ borderBoxHeight }) => borderBoxHeight,
    [Boolean(footer)],
  );
  const [isEndInView, endRef] = useInView();
  const { subStepRef } = useFunnelSubStep();

  // A hidden dialog returns early and so neither takes nor releases the lock. Each lock taken here
  // has one release, which runs when visible turns false or the dialog is removed.
  useEffect(() => {
    if (!visible) return;
    lockPageScroll();
    // The root stays mounted while hidden and could keep its old scroll position, so each opening
    // starts again at the top.
    if (root.current) root.current.scrollTop = 0;
    return unlockPageScroll;
  }, [visible]);
  useStacking(root, visible, 'dialog');

  const dialog = useRef<HTMLDivElement>(null);
  // Tells whether the last press began on the overlay and, once released, also ended there. A ref
  // will do, as nothing rendered depends on it.
  const isPressedBeside = useRef(false);
  const dismiss = (reason: ModalDismissDetail['reason']) => emitEvent(onDismiss, { reason });

  function handleMouseDown(event: MouseEvent) {
    isPressedBeside.current = event.target === root.current;
    if (!isPressedBeside.current) return;
    // The focus would fall to the page behind, and the keys with it, if the owner keeps the dialog open.
    event.preventDefault();
    // Without preventScroll a long dialog could jump when its box takes the focus.
    dialog.current?.focus({ preventScroll: true });
  }

  // The browser counts clicks in a row in detail, so the second half of a double click comes with
  // 2 and is passed over.
  function handleClick({ target, detail }: MouseEvent) {
    // A drag between the dialog and the overlay is a click on the overlay, and a double click may have opened it.
    if (target === root.current && isPressedBeside.current && detail < 2) dismiss('overlay');
  }

  return (
    <FunnelNameSelectorContext value={`.${styles['header--text']}`}>
      <ContextResetBoundary>
        <InModalContext value={insideModal}>
          {/* biome-ignore lint/a11y/useKeyWithClickEvents: the escape key does the same. */}
          <div
            {...rootProps}
            ref={rootRef}
            className={clsx(className, styles.root, !visible && styles.hidden, refreshClass)}
            role="dialog"
            aria-modal="true"
            aria-labelledby={headerId}
            data-kelvraui-referrer-id={subStepRef.current?.id || undefined}
            style={footer && footerHeight ? { scrollPaddingBottom: footerHeight } : undefined}
            onMouseDown={handleMouseDown}
            onMouseUp={({ target }) => {
              // A release can clear the flag but never turn it on: a press in the text that ends
              // on the overlay stays false, and a press on the overlay that ends in the text
              // becomes false.
              isPressedBeside.current &&= target === root.current;
            }}
            onClick={handleClick}
          >
            <FocusTrap disabled={!visible} autoFocus restoreFocus className={styles['focus-lock']}>
              {/* biome-ignore lint/a11y/noStaticElementInteractions: hears the keys pressed in the dialog. */}
              <div
                ref={dialog}
                // Takes the focus of a click on plain text, so that the escape key still works after it.
                tabIndex={-1}
                className={clsx(
                  styles.dialog,
                  styles[size],
                  styles[`breakpoint-${breakpoint}`],
                  refreshClass,
                )}
                onKeyDown={({ keyCode, target }) => {
                  // The keys of a dialog that was opened from this one arrive here too.
                  const keyOwner = (target as Element).closest(`.${styles.root}`) ?? root.current;
                  // The event bubbles through React's tree, even out of a portal. For a key from a
                  // nested dialog, closest finds that dialog's root, which is not this one; a
                  // target outside of any modal root, such as one portalled elsewhere, finds none
                  // and counts as this dialog's own.
                  if (keyCode === KeyCodes.escape && keyOwner === root.current) dismiss('keyboard');
                }}
                {...(__injectAnalyticsComponentMetadata &&
                  analyticsMetadataAttributes({
                    component: { name: 'kelvraui.Modal', label: `.${styles.header} h2` },
                  }))}
              >
                <div className={styles.container}>
                  <div className={styles.header}>
                    <InternalHeader
                      variant="h2"
                      __disableActionsWrapping
                      actions={
                        <div {...analyticsMetadataAttributes({ action: 'dismiss' })}>
                          <InternalButton
                            variant="modal-dismiss"
                            className={styles['dismiss-control']}
                            iconName="close"
                            formAction="none"
                            ariaLabel={i18n('closeAriaLabel', closeAriaLabel)}
                            onClick={() => dismiss('closeButton')}
                          />
                        </div>
                      }
                    >
                      <span id={headerId} className={styles['header--text']}>
                        {header}
                      </span>
                    </InternalHeader>
                  </div>
                  <div className={clsx(styles.content, disableContentPaddings && styles['no-paddings'])}>
                    {children}
                    <div ref={endRef} />
                  </div>
                  {footer && (
                    <div
                      ref={footerRef}
                      className={clsx(styles.footer, isEndInView && styles['footer--stuck'])}
                    >
                      {footer}
                    </div>
                  )}
                </div>
              </div>
            </FocusTrap>
          </div>
        </InModalContext>
      </ContextResetBoundary>
    </FunnelNameSelectorContext>
  );
}

/**
 * Tells whether the element given to the ref is in view. It is false before the first report and
 * stays false where IntersectionObserver is missing.
 */
function useInView() {
  const [isInView, setInView] = useState(false);
  // The empty dependencies keep the ref the same between renders; a new function each time would
  // make React disconnect and observe again on every render.
  const ref = useCallback((element: HTMLElement | null) => {
    if (!element || typeof IntersectionObserver === 'undefined') return;
    const observer = new IntersectionObserver(([entry]) => setInView(entry?.isIntersecting ?? false));
    observer.observe(element);
    return () => observer.disconnect();
  }, []);
  return [isInView, ref] as const;
}

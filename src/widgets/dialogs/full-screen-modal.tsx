/*
 * Lays a dialog over the whole window as a page with a header, whose buttons cancel and confirm.
 * While it is mounted it counts among the open modals in the store, keeps the layout steady and
 * traps the focus. On opening, the focus goes to the cancel button unless something inside has it
 * already, and an observer rescues it when the content changes later.
 */
import { clsx } from 'clsx';
import { useCallback, useEffect, useId, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { FocusTrap } from '#src/kit/core/focus/focus-trap';
import type { Focusable } from '#src/kit/core/hooks/use-refs';
import type { IconName } from '#src/kit/display/icon/icon';
import { focusElement } from '#src/platform/focus-element';
import { popFullscreenModal, pushFullscreenModal } from '#src/store/slices/view';
import { useAppDispatch } from '#src/store/store';
import { HeaderBar } from '../header/header-bar';
import { HeaderButton } from '../header/header-button';
import { rescueFocus } from '../lost-focus';
import { LastingAlert } from '../states/flash-alerts';
import type { DialogProps } from './app-modal';
import styles from './full-screen-modal.module.css';
import { OverlayPortal } from './overlay-portal';
import { useSteadyLayout } from './use-steady-layout';

export interface FullScreenModalProps extends DialogProps {
  cancelIcon?: IconName;
  /**
   * Comes before the other names. Without it `cancelText` names the button, and without either the
   * translated `common.cancel` does, so that a lone icon still has a name.
   */
  cancelAriaLabel?: string;
  /**
   * Shows only together with `confirmText`: without that text there is no confirm button at all.
   */
  confirmIcon?: IconName;
  /** Shows the colour of the page, for content that brings its own panels. */
  noBackground?: boolean;
}

/** The phone's dialog: a page of its own, with its buttons in the header. */
export function FullScreenModal({
  header,
  children,
  onDismiss,
  onCancel,
  onConfirm,
  cancelText,
  cancelIcon,
  cancelAriaLabel,
  confirmText,
  confirmIcon,
  confirmDisabled = false,
  confirmDisabledReason,
  noBackground = false,
  'data-cy': dataCy,
}: FullScreenModalProps) {
  const { t } = useTranslation();
  const headerId = useId();
  // The cancel button is rendered whatever the props are, so the first focus has somewhere to go.
  const cancelButton = useRef<Focusable>(null);
  const page = useRef<HTMLDivElement>(null);
  useCountAmongOpenModals();
  useSteadyLayout();
  useEffect(() => {
    // A field may have asked for the focus.
    if (!page.current?.contains(document.activeElement)) focusElement(cancelButton.current);
  }, []);
  // A dialog of several steps takes away the button that led to the next one.
  const watchContent = useCallback((content: HTMLDivElement) => {
    // The callback keeps its identity through `useCallback`. With a new one for each render, React
    // would disconnect the observer and set up another every time.
    const observer = new MutationObserver(() => rescueFocus(content));
    // `attributeFilter` switches on the watch for attributes by itself. A button that becomes
    // disabled can lose the focus just as a removed one does, so both kinds of change are
    // followed.
    observer.observe(content, { childList: true, subtree: true, attributeFilter: ['disabled'] });
    return () => observer.disconnect();
  }, []);

  return (
    <OverlayPortal>
      <FocusTrap>
        <div
          ref={page}
          className={clsx(styles.page, noBackground && styles.bare)}
          role="dialog"
          aria-modal="true"
          aria-labelledby={headerId}
          data-cy={dataCy}
        >
          <HeaderBar
            title={header}
            titleId={headerId}
            start={
              <HeaderButton
                ref={cancelButton}
                iconName={cancelIcon}
                ariaLabel={cancelAriaLabel ?? (cancelText ? undefined : t('common.cancel'))}
                data-cy="modal-cancel"
                onClick={onCancel ?? onDismiss}
              >
                {cancelText}
              </HeaderButton>
            }
            end={
              confirmText && (
                <HeaderButton
                  iconName={confirmIcon}
                  iconAlign="right"
                  disabled={confirmDisabled}
                  ariaLabel={confirmDisabled ? confirmDisabledReason : undefined}
                  data-cy="modal-confirm"
                  onClick={onConfirm}
                >
                  {confirmText}
                </HeaderButton>
              )
            }
          />
          <div ref={watchContent} className={styles.content}>
            <LastingAlert />
            {children}
          </div>
        </div>
      </FocusTrap>
    </OverlayPortal>
  );
}

/**
 * Every push is paired with one pop from the cleanup, so the two stay balanced when several
 * dialogs are open at once or an effect runs twice in React's strict mode.
 */
function useCountAmongOpenModals() {
  const dispatch = useAppDispatch();
  useEffect(() => {
    dispatch(pushFullscreenModal());
    return () => {
      dispatch(popFullscreenModal());
    };
  }, [dispatch]);
}

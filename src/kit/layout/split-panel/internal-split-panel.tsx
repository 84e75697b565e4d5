/*
 * Builds the panel's header, resize handle and position dialog, and hands header and handle to one
 * of two frames, for the side or the bottom. Open state, position and size belong to the layout
 * and arrive through context, and the callbacks that change them come the same way. The one state
 * held here is whether the dialog is open. The hooks run before the early returns, including those
 * called while the handle's props are built.
 */
import { type ReactNode, type Ref, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { usePrefixedId } from '#src/kit/core/hooks/use-ids';
import { useMergeRefs } from '#src/kit/core/hooks/use-refs';
import { isAppLayoutToolbarEnabled, isVisualRefresh } from '#src/kit/core/looks/visual-refresh';
import { type InternalRootProps, pickRootProps, type RootProps } from '#src/kit/core/registration/root-props';
import { InternalButton } from '#src/kit/display/buttons/button/button';
import { useSplitPanelContext } from '../app-layout/panels/split-panel-context';
import { PanelResizeHandle } from '../app-layout/resizing/panel-resize-handle';
import type { ResizeSettings } from '../app-layout/resizing/resize-settings';
import { useKeyboardResize } from '../app-layout/resizing/use-keyboard-resize';
import { usePointerResize } from '../app-layout/resizing/use-pointer-resize';
import styles from './split-panel.module.css';
import { SplitPanelBottom, SplitPanelSide } from './split-panel-frames';
import { SplitPanelPreferencesModal } from './split-panel-preferences-modal';
import type { SplitPanelTexts } from './split-panel-texts';

export interface SplitPanelProps extends RootProps {
  ref?: Ref<HTMLElement>;
  /** The title. */
  header: ReactNode;
  children?: ReactNode;
  hidePreferencesButton?: boolean;
  /** Whether a closed panel leaves something to open it with. */
  closeBehavior?: 'collapse' | 'hide';
  i18nStrings?: SplitPanelTexts;
}

export function InternalSplitPanel({
  ref,
  header,
  children,
  hidePreferencesButton = false,
  closeBehavior = 'collapse',
  i18nStrings: texts = {},
  __internalRootRef,
  ...props
}: SplitPanelProps & InternalRootProps) {
  const context = useSplitPanelContext();
  const { position, isOpen, refs, rightOffset, setSplitPanelToggle } = context;
  // The dialog is mounted while this is true and unmounted after, so it starts from the current
  // position each time and a cancelled choice is forgotten.
  const [isChoosingPosition, setChoosingPosition] = useState(false);
  const titleId = usePrefixedId('split-panel-header');
  const panelRef = useRef<HTMLElement>(null);
  // The resize and repaint code here, the caller's ref and the internal root ref need the same
  // element.
  const splitPanelRef = useMergeRefs(panelRef, ref, __internalRootRef);
  const isRefresh = isVisualRefresh();
  const isSide = position === 'side';

  const isToggleDisplayed = closeBehavior === 'collapse';
  const { openButtonAriaLabel } = texts;
  // Tells the layout whether a closed panel leaves an opening button, and its label. The label is
  // taken out of the texts above so that a new texts object with the same label doesn't run the
  // effect again.
  useEffect(() => {
    setSplitPanelToggle({ displayed: isToggleDisplayed, ariaLabel: openButtonAriaLabel });
  }, [isToggleDisplayed, openButtonAriaLabel, setSplitPanelToggle]);
  // A layout effect runs before the browser paints, so the correction comes in the same frame as
  // the move.
  useLayoutEffect(() => repaint(panelRef.current), [rightOffset, ref]);

  const settings: ResizeSettings = { position, panelRef, onResize: context.onResize };
  // The element is made even for a closed panel, because the hooks in its props must run on every
  // render; the frames show it when open. The value is mirrored at the side: a relative size of 30
  // gives 70 there and 30 at the bottom.
  const resizeHandle = (
    <PanelResizeHandle
      ref={refs.slider}
      position={position}
      ariaLabel={texts.resizeHandleAriaLabel}
      ariaValuenow={isSide ? 100 - context.relativeSize : context.relativeSize}
      onKeyDown={useKeyboardResize(settings)}
      onPointerDown={usePointerResize({ ...settings, handleRef: refs.slider, hasTransitions: true })}
    />
  );

  // The effect above has still told the layout that there is no toggle, as effects also run for a
  // component that renders null.
  if (!isOpen && !isToggleDisplayed) return null;
  // There the trigger stands among those of the drawers.
  if (!isOpen && isSide && isRefresh && !isAppLayoutToolbarEnabled()) return null;

  const closeIcon = isSide ? 'angle-right' : 'angle-down';
  // The two frames are different component types, so a change of position mounts the panel anew
  // and state inside its children is lost. The dialog stands outside the frame and is not
  // affected.
  const Frame = isSide ? SplitPanelSide : SplitPanelBottom;
  return (
    <>
      <Frame
        baseProps={pickRootProps(props)}
        splitPanelRef={splitPanelRef}
        panelHeaderId={titleId}
        openButtonAriaLabel={openButtonAriaLabel}
        resizeHandle={resizeHandle}
        header={
          <>
            <h2 id={titleId} className={styles.title}>
              {header}
            </h2>
            {isOpen && (
              <div className={styles.actions}>
                {!hidePreferencesButton && (
                  <>
                    <InternalButton
                      ref={refs.preferences}
                      variant="icon"
                      iconName="settings"
                      formAction="none"
                      ariaLabel={texts.preferencesTitle}
                      onClick={() => setChoosingPosition(true)}
                    />
                    <span className={styles.divider} />
                  </>
                )}
                <InternalButton
                  variant="icon"
                  iconName={isRefresh && isToggleDisplayed ? closeIcon : 'close'}
                  formAction="none"
                  ariaLabel={texts.closeButtonAriaLabel}
                  ariaExpanded
                  onClick={context.onToggle}
                />
              </div>
            )}
          </>
        }
      >
        {children}
      </Frame>
      {isChoosingPosition && (
        <SplitPanelPreferencesModal
          visible
          preferences={{ position }}
          disabledSidePosition={!isSide && context.isForcedPosition}
          isRefresh={isRefresh}
          i18nStrings={{
            header: texts.preferencesTitle,
            confirm: texts.preferencesConfirm,
            cancel: texts.preferencesCancel,
            positionLabel: texts.preferencesPositionLabel,
            positionDescription: texts.preferencesPositionDescription,
            positionBottom: texts.preferencesPositionBottom,
            positionSide: texts.preferencesPositionSide,
          }}
          onConfirm={(preferences) => {
            context.onPreferencesChange({ ...preferences });
            setChoosingPosition(false);
          }}
          onDismiss={() => setChoosingPosition(false)}
        />
      )}
    </>
  );
}

/** Some browsers go on drawing the panel in its old place when only its end has moved. */
function repaint(panel: HTMLElement | null) {
  if (!panel) return;
  // An inline transform that is already set must come back afterwards.
  const { transform } = panel.style;
  panel.style.transform = 'translateZ(0)';
  // Reading the height forces a layout while the temporary transform is in place. Without it the
  // two writes would cancel out before the browser noticed either.
  void panel.offsetHeight;
  panel.style.transform = transform;
}

/*
 * Keeps the position, the open state and the size of a split panel, each of which the layout's
 * owner may control through props, and collects what the panel reports about itself. The values in
 * `provided` go down to the panel, and the rest tells the layout how to draw around it. A user's
 * action sets the state and then emits the event; opening, closing and moving also note where the
 * focus should go next.
 */
import { useState } from 'react';
import { emitEvent } from '#src/kit/core/events/component-event';
import { useControlledState } from '#src/kit/core/hooks/use-controlled-state';
import type { AppLayoutProps } from '../app-layout-props';
import type { SplitPanelPreferences, SplitPanelToggle } from './split-panel-context';
import { getDefaultSplitPanelSize } from './split-panel-sizes';
import { useSplitPanelFocusControl } from './use-split-panel-focus-control';

/** What a layout of any look keeps for its split panel. */
export function useSplitPanelState(props: AppLayoutProps) {
  const { onSplitPanelPreferencesChange, onSplitPanelToggle, onSplitPanelResize } = props;
  const [preferences, setPreferences] = useControlledState<SplitPanelPreferences | undefined>(
    props.splitPanelPreferences,
    onSplitPanelPreferencesChange,
    undefined,
    names('splitPanelPreferences', 'onSplitPanelPreferencesChange'),
  );
  // Only a wish, as a look may force the bottom. It is settled before the size because the default
  // size depends on it: a third of the width at the side, half the height at the bottom.
  const preferredPosition = preferences?.position ?? 'bottom';
  const [isOpen, setOpen] = useControlledState(
    props.splitPanelOpen,
    onSplitPanelToggle,
    false,
    names('splitPanelOpen', 'onSplitPanelToggle'),
  );
  const [size, setSize] = useControlledState(
    props.splitPanelSize,
    onSplitPanelResize,
    // To tell its size the window has to lay the page out, which a layout without the panel can spare it.
    props.splitPanel ? getDefaultSplitPanelSize(preferredPosition) : 0,
    names('splitPanelSize', 'onSplitPanelResize'),
  );
  const [toggle, setSplitPanelToggle] = useState<SplitPanelToggle>({ displayed: false });
  // The clamped size, which differs from `size` when the wanted one doesn't fit. It is 0 until the
  // size provider's effect has run.
  const [reportedSize, reportSize] = useState(0);
  const [headerHeight, reportHeaderHeight] = useState(0);
  // The focus is handed on when one of these changes, so a resize doesn't move it.
  const { refs, setLastInteraction } = useSplitPanelFocusControl([preferences, isOpen]);

  return {
    preferredPosition,
    toggle,
    headerHeight,
    isDisplayed: Boolean(props.splitPanel) && (toggle.displayed || isOpen),
    /** What the panel covers of the content while it is at the bottom. */
    coveredHeight: isOpen ? reportedSize : headerHeight,
    /** For the `SplitPanelSizeProvider`. */
    provided: {
      isOpen,
      size,
      refs,
      setSplitPanelToggle,
      reportSize,
      reportHeaderHeight,
      onToggle() {
        setOpen(!isOpen);
        // `isOpen` is still the value from before the click: an open panel notes `close`, which
        // sends the focus to the toggle, and emits `open: false`.
        setLastInteraction({ type: isOpen ? 'close' : 'open' });
        emitEvent(onSplitPanelToggle, { open: !isOpen });
      },
      // Doesn't clamp. The size provider has done that for requests that come through the context.
      onResize(newSize: number) {
        setSize(newSize);
        emitEvent(onSplitPanelResize, { size: newSize });
      },
      onPreferencesChange(chosen: SplitPanelPreferences) {
        setPreferences(chosen);
        setLastInteraction({ type: 'position' });
        emitEvent(onSplitPanelPreferencesChange, chosen);
      },
    },
  };
}

function names(controlledProp: string, changeHandler: string) {
  return { componentName: 'AppLayout', controlledProp, changeHandler };
}

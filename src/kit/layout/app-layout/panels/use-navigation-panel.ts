import { type MouseEvent, useEffect } from 'react';
import { emitEvent } from '#src/kit/core/events/component-event';
import { useEventCallback } from '#src/shared/use-event-callback';
import type { AppLayoutVariantProps } from '../app-layout-props';
import { useFocusControl } from './use-focus-control';

/** On a phone the navigation covers the content, so it gives way wherever it isn't needed any more. */
export function useNavigationPanel(
  { navigationOpen, onNavigationChange }: AppLayoutVariantProps,
  isMobile: boolean,
) {
  const focusControl = useFocusControl(navigationOpen);
  const onToggle = useEventCallback((open: boolean) => {
    // A request that changes nothing would wait, and take the focus at some later change.
    if (open !== navigationOpen) focusControl.setFocus();
    emitEvent(onNavigationChange, { open });
  });

  useEffect(() => {
    if (isMobile) onToggle(false);
  }, [isMobile, onToggle]);

  function closeIfNecessary() {
    if (isMobile) onToggle(false);
  }

  return {
    ...focusControl,
    onToggle,
    closeIfNecessary,
    onClick({ target }: MouseEvent) {
      if (target instanceof Element && target.closest('a[href]')) closeIfNecessary();
    },
  };
}

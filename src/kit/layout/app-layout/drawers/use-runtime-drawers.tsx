/*
 * Brings the drawers that scripts register into the layout's own form. Each list from the plugin
 * API replaces the one before; it is sorted, divided by priority and turned into drawer items. A
 * drawer may ask to be open at first, which is granted only as long as none has been active. When
 * the hook is disabled or unmounted, it unsubscribes and drops the drawers.
 */
import { useEffect, useRef, useState } from 'react';
import { ComponentEvent } from '#src/kit/core/events/component-event';
import { sortByPriority } from '#src/kit/core/events/sort-by-priority';
import { MountedContent } from '#src/kit/core/plugins/mounted-content';
import { pluginApi } from '#src/kit/core/plugins/plugin-api';
import type { RuntimeDrawerConfig } from '#src/kit/core/plugins/plugin-drawers-controller';
import { registerWhileShown } from '#src/kit/core/plugins/register-while-shown';
import { callScript } from '#src/kit/core/registration/call-script';
import { useEventCallback } from '#src/shared/use-event-callback';
import type { DrawerItem } from './drawer-item';
import type { RuntimeDrawers } from './drawer-lists';

/**
 * One shared object, so setting it again where it is already the state causes no render.
 */
const none: RuntimeDrawers = { before: [], after: [] };

/** The drawers that scripts outside the kit have registered. */
export function useRuntimeDrawers(
  isDisabled: boolean | undefined,
  activeDrawerId: string | null,
  onActiveDrawerChange: (id: string) => void,
): RuntimeDrawers {
  const [drawers, setDrawers] = useState(none);
  // Once a drawer was open, none opens by itself any more.
  const wasEverActive = useRef(false);
  // Closing sets the id to null but not the flag back, so a script that registers late can't
  // reopen what the user has closed.
  useEffect(() => {
    if (activeDrawerId) wasEverActive.current = true;
  }, [activeDrawerId]);

  const receive = useEventCallback((configs: readonly RuntimeDrawerConfig[]) => {
    const sorted = sortByPriority(configs);
    setDrawers({
      before: sorted.filter(comesFirst).map(toDrawerItem),
      after: sorted.filter((config) => !comesFirst(config)).map(toDrawerItem),
    });
    // If several ask to be open, the first in sorted order wins.
    const opening = sorted.find(({ defaultActive }) => defaultActive);
    if (opening && !wasEverActive.current) onActiveDrawerChange(opening.id);
  });

  useEffect(() => {
    if (isDisabled) return;
    const { onDrawersRegistered } = pluginApi.kelvrauiPluginsInternal.appLayout;
    const unsubscribe = registerWhileShown(() => onDrawersRegistered(receive));
    return () => {
      unsubscribe();
      // Otherwise the last list would stay on the page after the hook has been disabled.
      setDrawers(none);
    };
  }, [isDisabled, receive]);

  return drawers;
}

/**
 * A priority of 10 puts a drawer before the page's own; 0, -5 or none puts it after them.
 */
function comesFirst({ orderPriority = 0 }: RuntimeDrawerConfig): boolean {
  return orderPriority > 0;
}

function toDrawerItem(config: RuntimeDrawerConfig): DrawerItem {
  // They come from a script that no compiler checked.
  const { id, trigger } = config;
  const ariaLabels = config.ariaLabels ?? {};
  // Traits such as badge and defaultSize pass through the spread, and what follows replaces the
  // rest. The name falls back to the content label, then to an empty one. The mounting functions
  // are called on the config, so a script's methods keep their `this`.
  return {
    ...config,
    ariaLabels: { ...ariaLabels, drawerName: ariaLabels.drawerName ?? ariaLabels.content ?? '' },
    // biome-ignore lint/security/noDangerouslySetInnerHtml: who registers a drawer runs in the page already.
    trigger: { iconSvg: <span dangerouslySetInnerHTML={{ __html: trigger?.iconSvg ?? '' }} /> },
    content: (
      <MountedContent
        key={id}
        mountContent={(container) => config.mountContent(container)}
        unmountContent={(container) => config.unmountContent(container)}
      />
    ),
    // The script gets a new event with the size and its own id, in place of the layout's event.
    onResize: ({ detail }) =>
      callScript(() => config.onResize?.(new ComponentEvent({ size: detail.size, id }))),
  };
}

/*
 * Registers a component's breadcrumbs while it is mounted, passes on its props after each render,
 * and turns true once the registry reports a layout.
 */
import { useEffect, useRef, useState } from 'react';
import { useEventCallback } from '#src/shared/use-event-callback';
import { isAppLayoutToolbarEnabled } from '../looks/visual-refresh';
import { pluginApi } from './plugin-api';
import { registerWhileShown } from './register-while-shown';

const { registerBreadcrumbs } = pluginApi.kelvrauiPluginsInternal.breadcrumbs;

/** Offers the breadcrumbs to an application layout with a toolbar; returns whether one shows them. */
export function useBreadcrumbsRegistration(props: object): boolean {
  const isEnabled = isAppLayoutToolbarEnabled();
  const [isTakenOver, setTakenOver] = useState(false);
  const registration = useRef<ReturnType<typeof registerBreadcrumbs>>(undefined);
  const getProps = useEventCallback(() => props);

  useEffect(() => {
    if (!isEnabled) return;
    return registerWhileShown(() => {
      // A page that comes back registers anew, so the ref has to take the new handle, or updates
      // would go to an instance already removed.
      registration.current = registerBreadcrumbs(getProps(), () => setTakenOver(true));
      return registration.current.cleanup;
    });
  }, [isEnabled, getProps]);
  // Stands after the registering effect, since effects run in order and the handle must exist
  // first.
  useEffect(() => registration.current?.update(props));

  return isTakenOver;
}

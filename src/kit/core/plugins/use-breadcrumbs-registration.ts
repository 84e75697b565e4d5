import { useEffect, useRef, useState } from 'react';
import { isAppLayoutToolbarEnabled } from '../looks/visual-refresh';
import { pluginApi } from './plugin-api';

const { registerBreadcrumbs } = pluginApi.kelvrauiPluginsInternal.breadcrumbs;

/** Offers the breadcrumbs to an application layout with a toolbar; returns whether one shows them. */
export function useBreadcrumbsRegistration(props: object): boolean {
  const isEnabled = isAppLayoutToolbarEnabled();
  const [isTakenOver, setTakenOver] = useState(false);
  const registration = useRef<ReturnType<typeof registerBreadcrumbs>>(undefined);

  // biome-ignore lint/correctness/useExhaustiveDependencies: later inputs are handed on below.
  useEffect(() => {
    if (!isEnabled) return;
    registration.current = registerBreadcrumbs(props, () => setTakenOver(true));
    return () => registration.current?.cleanup();
  }, [isEnabled]);
  useEffect(() => registration.current?.update(props));

  return isTakenOver;
}

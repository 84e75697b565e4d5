import { type ReactNode, useEffect, useLayoutEffect, useState } from 'react';
import { createPortal } from 'react-dom';
import { useEventCallback } from '#src/shared/use-event-callback';

interface PortalProps {
  /** Where to render; the page's body without it. */
  container?: HTMLElement | null | undefined;
  /** Supplies the element to render into, when the portal appears. */
  getContainer?: (() => HTMLElement) | undefined;
  /** Takes that element back when the portal has gone. */
  removeContainer?: ((container: HTMLElement) => void) | undefined;
  children: ReactNode;
}

/** Shows content outside its owner's elements, where nothing clips or covers it. Its events still reach the owner. */
export function Portal({ container, getContainer, removeContainer, children }: PortalProps) {
  const [supplied, setSupplied] = useState<HTMLElement>();
  const remove = useEventCallback((element: HTMLElement) => removeContainer?.(element));

  // biome-ignore lint/correctness/useExhaustiveDependencies: one container serves the portal for its whole life.
  useLayoutEffect(() => {
    if (!container && getContainer) setSupplied(getContainer());
  }, []);
  // Not in the layout phase: the content is still in the container then.
  useEffect(() => supplied && (() => remove(supplied)), [supplied, remove]);

  const target = container ?? (getContainer ? supplied : document.body);
  return target && createPortal(children, target);
}

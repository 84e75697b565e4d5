import type { ReactNode, RefObject } from 'react';
import { useInheritedModeClasses } from '../looks/mode-classes';
import { Portal } from '../overlay/portal';

interface DropdownPortalProps {
  triggerRef: RefObject<HTMLElement | null>;
  /** Names the trigger as the place to which the content belongs. */
  referrerId: string;
  renderWithPortal: boolean;
  open: boolean;
  id?: string;
  children: ReactNode;
}

/** Leaves a panel where it is declared, or shows it under the page's body while it is open. */
export function DropdownPortal({ renderWithPortal, open, children, ...portalled }: DropdownPortalProps) {
  if (!renderWithPortal) return children;
  return open && <PortalledContent {...portalled}>{children}</PortalledContent>;
}

function PortalledContent({
  triggerRef,
  referrerId,
  id,
  children,
}: Omit<DropdownPortalProps, 'renderWithPortal' | 'open'>) {
  const modeClasses = useInheritedModeClasses(triggerRef);
  return (
    <Portal container={triggerRef.current?.ownerDocument.body}>
      <div id={id} data-kelvraui-referrer-id={referrerId} className={modeClasses || undefined}>
        {children}
      </div>
    </Portal>
  );
}

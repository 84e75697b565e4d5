import { useEffect, useRef } from 'react';
import { callScript } from '../registration/call-script';

interface MountedContentProps {
  mountContent(container: HTMLElement): void;
  unmountContent(container: HTMLElement): void;
}

/** An element that a script outside the kit fills, and clears when it goes away. */
export function MountedContent({ mountContent, unmountContent }: MountedContentProps) {
  const ref = useRef<HTMLDivElement>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: who filled the element also clears it.
  useEffect(() => {
    const container = ref.current;
    if (!container) return;
    callScript(() => mountContent(container));
    return () => callScript(() => unmountContent(container));
  }, []);
  return <div ref={ref} />;
}

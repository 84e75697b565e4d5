import { type ReactNode, useContext } from 'react';
import { createKitContext } from '#src/kit/core/contexts/kit-context';

const ContainerContext = createKitContext({ isInContainer: false });

const insideContainer = { isInContainer: true };

export function ContainerContextProvider({ children }: { children: ReactNode }) {
  return <ContainerContext value={insideContainer}>{children}</ContainerContext>;
}

export function useIsInContainer(): boolean {
  return useContext(ContainerContext).isInContainer;
}

/** Whether the header area of the container around has stopped at the top while the container scrolls on. */
export const ContainerStickyStateContext = createKitContext({ isStuck: false });

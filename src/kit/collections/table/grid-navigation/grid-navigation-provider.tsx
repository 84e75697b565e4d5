/*
 * Connects a `GridNavigationProcessor` to the roving focus around the table. The provider's
 * callbacks lead into the processor, and the processor reaches back through the `rovingFocus` ref.
 * One effect attaches it to the table, another keeps it in step with what was rendered.
 */
import { type ReactNode, useEffect, useRef, useState } from 'react';
import { type RovingFocusControl, RovingFocusProvider } from '#src/kit/core/focus/roving-focus';
import { GridNavigationProcessor } from './grid-navigation-processor';

interface GridNavigationProviderProps {
  keyboardNavigation: boolean;
  /** How many rows the page keys move. */
  pageSize: number;
  getTable(): HTMLTableElement | null;
  children: ReactNode;
}

/** Makes the table inside it a single tab stop. */
export function GridNavigationProvider({
  keyboardNavigation,
  pageSize,
  getTable,
  children,
}: GridNavigationProviderProps) {
  const rovingFocus = useRef<RovingFocusControl>(null);
  // State with an initializer keeps one processor for the component's whole life, and so the place
  // of the focus across renders.
  const [processor] = useState(() => new GridNavigationProcessor(rovingFocus));

  // biome-ignore lint/correctness/useExhaustiveDependencies: the table element stays the same.
  useEffect(() => {
    const table = getTable();
    if (!keyboardNavigation || !table) return;
    processor.init(table);
    return () => processor.cleanup();
  }, [keyboardNavigation, processor]);

  // Without a dependency list this runs after every render, since any of them may move or remove
  // rows. It stands after the effect with `init`, because effects run in order and `refresh`
  // should find the table set.
  useEffect(() => {
    if (!keyboardNavigation) return;
    processor.update({ pageSize });
    processor.refresh();
  });

  return (
    <RovingFocusProvider
      ref={rovingFocus}
      navigationActive={keyboardNavigation}
      getNextFocusTarget={processor.getNextFocusTarget}
      isElementSuppressed={processor.isElementSuppressed}
      onRegisterFocusable={processor.onRegisterFocusable}
      onUnregisterActive={processor.onUnregisterActive}
    >
      {children}
    </RovingFocusProvider>
  );
}

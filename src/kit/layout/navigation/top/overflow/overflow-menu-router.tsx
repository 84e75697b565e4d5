/*
 * Keeps track of which view of the overflow menu is current and shares it through a context.
 * Navigating stores a view's name together with its data, and the matching view then renders with
 * that data while the others render nothing. There is no history: going back is another
 * navigation, to the first view.
 */
import { createContext, type ReactNode, useContext, useState } from 'react';
import type { MenuUtility } from '../utility-definitions';

/** What each view of the menu is told when it is opened. */
interface ViewData {
  /** From which utility's menu the user comes back. */
  utilities: { utilityIndex: number } | undefined;
  'dropdown-menu': {
    definition: MenuUtility;
    headerText?: string;
    headerSecondaryText?: string;
    utilityIndex: number;
  };
}

type ViewName = keyof ViewData;
/**
 * A union of pairs, so a view's name can't be combined with the data of another.
 */
type CurrentView = { [Name in ViewName]: { view: Name; data: ViewData[Name] } }[ViewName];

/**
 * It has no data, as on first opening there is no utility to come back from.
 */
const firstView: CurrentView = { view: 'utilities', data: undefined };

/**
 * Outside a router the first view is current and navigating does nothing.
 */
const OverflowMenuViewContext = createContext<[CurrentView, (view: CurrentView) => void]>([
  firstView,
  () => {},
]);

export function OverflowMenuRouter({ children }: { children: ReactNode }) {
  // The pair from useState is the context value as it stands, so navigating is simply setting the
  // state.
  return <OverflowMenuViewContext value={useState(firstView)}>{children}</OverflowMenuViewContext>;
}

interface OverflowMenuViewProps<Name extends ViewName> {
  view: Name;
  element: ReactNode | ((data: ViewData[Name]) => ReactNode);
}

/** Is there only while its view is the current one. */
export function OverflowMenuView<Name extends ViewName>({ view, element }: OverflowMenuViewProps<Name>) {
  const [current] = useContext(OverflowMenuViewContext);
  if (current.view !== view) return null;
  // The cast holds because the names matched just above, and name and data are stored together.
  return typeof element === 'function' ? element(current.data as ViewData[Name]) : element;
}

export function useOverflowMenuNavigate() {
  const [, setView] = useContext(OverflowMenuViewContext);
  return <Name extends ViewName>(view: Name, data: ViewData[Name]) => setView({ view, data } as CurrentView);
}

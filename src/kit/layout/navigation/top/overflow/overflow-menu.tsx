/*
 * Shows the utilities that the bar has no room for as a menu with two views: a list of them, and
 * the contents of a single dropdown. The router hands data to the view: the list takes from it the
 * utility to focus, the submenu takes all of it as props. Both views and the Escape key lead to
 * the same onClose.
 */
import type { TopNavigationUtilityDefinition } from '../utility-definitions';
import { OverflowMenuRoot } from './overflow-menu-root';
import { OverflowMenuRouter, OverflowMenuView } from './overflow-menu-router';
import { OverflowMenuSubmenu } from './overflow-menu-submenu';

interface OverflowMenuProps {
  headerText?: string;
  dismissIconAriaLabel?: string;
  backIconAriaLabel?: string;
  /** The utilities without room in the bar. */
  items: readonly TopNavigationUtilityDefinition[];
  onClose(): void;
}

/** Everything that the bar has no room for, in the whole window. */
export function OverflowMenu({
  headerText,
  dismissIconAriaLabel,
  backIconAriaLabel,
  items,
  onClose,
}: OverflowMenuProps) {
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: it hears of the keys pressed inside.
    <div
      onKeyUp={({ key }) => {
        // Key events bubble up here from either view, so one handler serves both and neither needs
        // its own.
        if (key === 'Escape') onClose();
      }}
    >
      <OverflowMenuRouter>
        <OverflowMenuView
          view="utilities"
          element={(data) => (
            <OverflowMenuRoot
              headerText={headerText}
              dismissIconAriaLabel={dismissIconAriaLabel}
              items={items}
              focusIndex={data?.utilityIndex}
              onClose={onClose}
            />
          )}
        />
        <OverflowMenuView
          view="dropdown-menu"
          element={(data) => (
            <OverflowMenuSubmenu
              {...data}
              dismissIconAriaLabel={dismissIconAriaLabel}
              backIconAriaLabel={backIconAriaLabel}
              onClose={onClose}
            />
          )}
        />
      </OverflowMenuRouter>
    </div>
  );
}

/*
 * Shows the first view of the overflow menu: a list of the utilities that found no room in the
 * bar. A utility with a menu navigates to the submenu view and passes along what that view needs,
 * while a button or link sends its events and closes the whole menu. The position of a utility in
 * the list travels with the navigation, so that the focus can return to the same row. The list is
 * enclosed in a focus trap.
 */
import { type MouseEvent, useEffect, useRef } from 'react';
import { emitCancelableEvent } from '#src/kit/core/events/component-event';
import { isPlainPrimaryClick } from '#src/kit/core/events/keys';
import { FocusTrap } from '#src/kit/core/focus/focus-trap';
import { usePrefixedId } from '#src/kit/core/hooks/use-ids';
import type { Focusable } from '#src/kit/core/hooks/use-refs';
import type { TopNavigationUtilityDefinition } from '../utility-definitions';
import { hasIcon, UtilityIcon } from '../utility-icon';
import styles from './overflow-menu.module.css';
import {
  ExternalIcon,
  OverflowMenuButton,
  OverflowMenuDropdownTrigger,
  OverflowMenuLink,
} from './overflow-menu-controls';
import { OverflowMenuHeader } from './overflow-menu-header';
import { useOverflowMenuNavigate } from './overflow-menu-router';

interface OverflowMenuRootProps {
  headerText?: string;
  dismissIconAriaLabel?: string;
  /**
   * Undefined on first opening, and then no row asks for the focus.
   */
  items: readonly TopNavigationUtilityDefinition[];
  /** The utility whose menu the user comes back from. */
  focusIndex?: number;
  onClose(): void;
}

export function OverflowMenuRoot({
  headerText,
  dismissIconAriaLabel,
  items,
  focusIndex,
  onClose,
}: OverflowMenuRootProps) {
  // Ties the list to the title in the header, which carries this id.
  const headerId = usePrefixedId('overflow-menu-header');
  return (
    <FocusTrap autoFocus>
      <OverflowMenuHeader
        id={headerId}
        title={headerText}
        dismissIconAriaLabel={dismissIconAriaLabel}
        onClose={onClose}
      />
      <ul className={styles.list} aria-labelledby={headerId}>
        {items.map((definition, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: utilities have no names of their own.
          <li key={index}>
            <OverflowMenuListItem
              definition={definition}
              index={index}
              isFocused={index === focusIndex}
              onClose={onClose}
            />
          </li>
        ))}
      </ul>
    </FocusTrap>
  );
}

interface OverflowMenuListItemProps {
  definition: TopNavigationUtilityDefinition;
  /**
   * Counts within this list and not within all utilities: if the utilities 2 and 3 of the bar are
   * here, they have the positions 0 and 1. focusIndex must count in the same way.
   */
  index: number;
  isFocused: boolean;
  onClose(): void;
}

function OverflowMenuListItem({ definition, index, isFocused, onClose }: OverflowMenuListItemProps) {
  const navigate = useOverflowMenuNavigate();
  const control = useRef<Focusable>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the focus comes once, with the view.
  useEffect(() => {
    // The view is mounted anew when the user comes back to it, so running once on mount is enough.
    // Running on later renders could pull the focus back to this row.
    if (isFocused) control.current?.focus();
  }, []);

  const { text, title } = definition;
  // Shared by the three kinds of row, so the focus and the test id work alike whichever is
  // rendered.
  const common = {
    ref: control,
    startIcon: hasIcon(definition) && <UtilityIcon {...definition} />,
    testId: `__${index}`,
  };
  // Choosing a menu replaces the view and leaves the overflow menu open, so onClose isn't called
  // here.
  if (definition.type === 'menu-dropdown') {
    return (
      <OverflowMenuDropdownTrigger
        {...common}
        disabled={definition.disabled}
        onClick={() =>
          navigate('dropdown-menu', {
            definition,
            headerText: text || title,
            headerSecondaryText: definition.description,
            utilityIndex: index,
          })
        }
      >
        {text || title}
      </OverflowMenuDropdownTrigger>
    );
  }

  const { href, target, rel, external } = definition;
  function activate(event: MouseEvent) {
    // Menus have returned above. The check is for the type, which a function declaration doesn't
    // take over from the code around it.
    if (definition.type !== 'button') return;
    // A click with a modifier key, such as one that opens a new tab, is no plain click and sends
    // no follow event, but onClick is still sent. The follow event goes first, and the menu closes
    // last, after both handlers have run.
    if (href && isPlainPrimaryClick(event)) emitCancelableEvent(definition.onFollow, { href, target }, event);
    emitCancelableEvent(definition.onClick, {}, event);
    onClose();
  }
  const content = (
    <>
      {text || title}
      {external && <ExternalIcon ariaLabel={definition.externalIconAriaLabel} />}
    </>
  );
  // The address alone decides between link and button; activate serves both.
  return href ? (
    <OverflowMenuLink {...common} {...{ href, target, rel, external }} onClick={activate}>
      {content}
    </OverflowMenuLink>
  ) : (
    <OverflowMenuButton {...common} onClick={activate}>
      {content}
    </OverflowMenuButton>
  );
}

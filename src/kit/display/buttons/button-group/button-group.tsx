/*
 * Renders a toolbar of icon buttons and menus that the Tab key enters as one stop. The public
 * component registers itself and hands its props to the internal one, which keeps the shared
 * tooltip and the id of the item last focused. Buttons are looked up in the page by their item id,
 * and the roving focus provider asks which of them should be the tab stop. That answer must be
 * refreshed whenever the items or the focus change, which the effect and the focus handlers do.
 */
import { clsx } from 'clsx';
import {
  Fragment,
  type KeyboardEvent,
  type ReactNode,
  type Ref,
  useEffect,
  useImperativeHandle,
  useRef,
  useState,
} from 'react';
import { hasModifierKeys, KeyCodes, routeKeyPress } from '#src/kit/core/events/keys';
import { circleIndex } from '#src/kit/core/focus/circle-index';
import { getFocusableElements } from '#src/kit/core/focus/focusable-elements';
import { type RovingFocusControl, RovingFocusProvider } from '#src/kit/core/focus/roving-focus';
import { useMergeRefs } from '#src/kit/core/hooks/use-refs';
import { devWarnOnce } from '#src/kit/core/registration/dev-warnings';
import {
  getExternalProps,
  type InternalRootProps,
  pickRootProps,
  type RootProps,
  setDisplayName,
} from '#src/kit/core/registration/root-props';
import { useComponentRegistration } from '#src/kit/core/registration/use-component-registration';
import styles from './button-group.module.css';
import { ButtonGroupItem, type GroupTooltip } from './button-group-item';
import type { ButtonGroupClickHandler, ButtonGroupIconButton, ButtonGroupMenuDropdown } from './group-items';

/** Items set apart from the others by dividers. */
export interface ButtonGroupItemGroup {
  type: 'group';
  /**
   * Labels the group and is part of its React key, so two groups of one toolbar need different
   * texts.
   */
  text: string;
  /**
   * Groups hold plain items, not further groups, so one level of rendering is enough.
   */
  items: ReadonlyArray<ButtonGroupIconButton | ButtonGroupMenuDropdown>;
}

export interface ButtonGroupProps extends RootProps {
  /** Its `focus` takes the id of an item. */
  ref?: Ref<{ focus(itemId: string): void }>;
  items?: ReadonlyArray<ButtonGroupIconButton | ButtonGroupMenuDropdown | ButtonGroupItemGroup>;
  variant: 'icon';
  ariaLabel?: string;
  dropdownExpandToViewport?: boolean;
  onItemClick?: ButtonGroupClickHandler;
}

export function ButtonGroup({ variant, dropdownExpandToViewport, ...props }: ButtonGroupProps) {
  // The variant goes no further than this registration; the internal toolbar does not take it.
  const registration = useComponentRegistration('ButtonGroup', {
    props: { variant, dropdownExpandToViewport },
  });
  return (
    <InternalButtonGroup
      {...getExternalProps(props)}
      {...registration}
      dropdownExpandToViewport={dropdownExpandToViewport}
    />
  );
}
setDisplayName(ButtonGroup, 'ButtonGroup');

/**
 * Keys not listed here, such as up and down, pass through the toolbar untouched.
 */
const handledKeys = [
  KeyCodes.right,
  KeyCodes.left,
  KeyCodes.end,
  KeyCodes.home,
  KeyCodes.pageUp,
  KeyCodes.pageDown,
];

/** A toolbar: one tab stop, within which the arrow keys move. */
export function InternalButtonGroup({
  ref,
  items = [],
  ariaLabel,
  dropdownExpandToViewport,
  onItemClick,
  __internalRootRef,
  ...props
}: Omit<ButtonGroupProps, 'variant'> & InternalRootProps) {
  const toolbar = useRef<HTMLDivElement>(null);
  const rovingFocus = useRef<RovingFocusControl>(null);
  // An id and not an element, so that it still finds the item when its button has been replaced.
  // Being a ref it causes no render, so whoever changes it must also update the focus target.
  const lastFocusedId = useRef<string>(undefined);
  // Held once for all items, so showing the tooltip of one item takes away that of another.
  const [tooltip, setTooltip] = useState<GroupTooltip>(null);

  // Read from the page at each call, so it follows the current items, in the order shown and with
  // those inside groups. Before the toolbar is mounted the list is empty.
  const getButtons = () => [
    ...(toolbar.current?.querySelectorAll<HTMLButtonElement>('button[data-itemid]') ?? []),
  ];
  const findButton = (id: string | undefined) => getButtons().find((button) => button.dataset.itemid === id);

  // An id that no button has does nothing.
  useImperativeHandle(ref, () => ({ focus: (id) => findButton(id)?.focus() }));
  // Has no dependency list on purpose: any render may have added, removed or disabled the item
  // that is the tab stop.
  useEffect(() => rovingFocus.current?.updateFocusTarget());

  // Gives the item last focused while it is there and enabled, otherwise the first enabled one, or
  // null if there is none. With Copy last focused and then disabled, and Good disabled too, the
  // answer is Bad.
  function getNextFocusTarget(): HTMLElement | null {
    const enabled = getButtons().filter((button) => !button.disabled);
    return enabled.find((button) => button.dataset.itemid === lastFocusedId.current) ?? enabled[0] ?? null;
  }

  function onKeyDown(event: KeyboardEvent) {
    const focusTarget = rovingFocus.current?.getFocusTarget();
    // Keys pressed while the focus is elsewhere, such as in an open menu, are not the toolbar's to
    // handle.
    const isOnItem = getButtons().some((button) => button === document.activeElement);
    if (!toolbar.current || !focusTarget || !isOnItem) return;
    if (!handledKeys.includes(event.keyCode) || hasModifierKeys(event)) return;
    // Comes after the checks, so that keys the toolbar does not handle keep their usual effect.
    event.preventDefault();

    const candidates = getFocusableElements(toolbar.current).filter(
      (element) => rovingFocus.current?.isRegistered(element) && !element.matches(':disabled'),
    );
    const position = candidates.indexOf(focusTarget);
    // Goes round at both ends: of three candidates, one step past index 2 gives 0, and one step
    // before 0 gives 2.
    const focus = (index: number) => candidates[circleIndex(index, [0, candidates.length - 1])]?.focus();
    routeKeyPress(event, {
      onHome: () => focus(0),
      onEnd: () => focus(candidates.length - 1),
      onInlineStart: () => focus(position - 1),
      onInlineEnd: () => focus(position + 1),
    });
  }

  const renderItem = (item: ButtonGroupIconButton | ButtonGroupMenuDropdown): ReactNode => (
    <ButtonGroupItem
      key={item.id}
      item={item}
      dropdownExpandToViewport={dropdownExpandToViewport}
      tooltip={tooltip}
      setTooltip={setTooltip}
      onItemClick={onItemClick}
    />
  );

  const { className, ...rootProps } = pickRootProps(props);
  return (
    <div
      {...rootProps}
      ref={useMergeRefs(toolbar, __internalRootRef)}
      role="toolbar"
      aria-label={ariaLabel}
      className={clsx(styles.root, className)}
      onFocus={({ target }) => {
        // A target without an item id leaves the remembered one as it is. The id has to be set
        // before the update below, which reads it through getNextFocusTarget.
        lastFocusedId.current = target.dataset.itemid ?? lastFocusedId.current;
        rovingFocus.current?.updateFocusTarget();
      }}
      onBlur={() => rovingFocus.current?.updateFocusTarget()}
      onKeyDown={onKeyDown}
    >
      <RovingFocusProvider
        ref={rovingFocus}
        navigationActive
        getNextFocusTarget={getNextFocusTarget}
        onUnregisterActive={({ dataset }) => {
          // Asked anew: after a change that no click caused, the tab stop may not have moved yet.
          const next = getNextFocusTarget();
          // If the same item is still the one to focus, nothing moves; otherwise the focus goes to
          // the next choice instead of being lost with the old button.
          if (next?.dataset.itemid !== dataset.itemid) next?.focus();
        }}
      >
        {items.map((item, index) => {
          // True on both sides of a group but never before the first item, and two groups side by
          // side share one divider.
          const isApart = index > 0 && (item.type === 'group' || items[index - 1]?.type === 'group');
          return (
            <Fragment key={item.type === 'group' ? `group-${item.text}` : item.id}>
              {isApart && <div className={styles.divider} />}
              {item.type === 'group' ? (
                <ItemGroup group={item}>{item.items.map(renderItem)}</ItemGroup>
              ) : (
                renderItem(item)
              )}
            </Fragment>
          );
        })}
      </RovingFocusProvider>
    </div>
  );
}

function ItemGroup({ group, children }: { group: ButtonGroupItemGroup; children: ReactNode }) {
  // An empty group is still rendered; the warning is all that happens.
  if (group.items.length === 0) {
    devWarnOnce('ButtonGroup', 'Empty group detected. Empty groups are not allowed.');
  }
  return (
    // biome-ignore lint/a11y/useSemanticElements: a group of buttons, not of form controls.
    <div role="group" aria-label={group.text} className={styles.group}>
      {children}
    </div>
  );
}

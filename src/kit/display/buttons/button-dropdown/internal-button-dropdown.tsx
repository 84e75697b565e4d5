/*
 * Draws a menu button: a trigger, with a main action beside it where asked for, and a dropdown
 * that holds the entries. The behaviour hook owns the open state and decides what keys do; the
 * handlers for the trigger and the root element are taken out of its result here, and the rest
 * goes to the entries through MenuContext. Key events from the trigger and the menu bubble to the
 * root div, so one pair of handlers serves both. The menu shows only while the button is neither
 * loading nor disabled. Focus returns to the menu's trigger through a single ref, which a custom
 * trigger has to attach itself.
 */
import { clsx } from 'clsx';
import {
  type ReactNode,
  type Ref,
  type RefCallback,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
} from 'react';
import { Dropdown } from '#src/kit/core/dropdown/dropdown';
import { OptionsList } from '#src/kit/core/dropdown/options-list';
import type { ComponentEventHandler } from '#src/kit/core/events/component-event';
import { assertSafeHref } from '#src/kit/core/events/safe-href';
import { usePrefixedId } from '#src/kit/core/hooks/use-ids';
import { type Focusable, useMergeRefs } from '#src/kit/core/hooks/use-refs';
import { useMobileViewport } from '#src/kit/core/looks/use-mobile-viewport';
import { devWarnOnce } from '#src/kit/core/registration/dev-warnings';
import { type InternalRootProps, pickRootProps, type RootProps } from '#src/kit/core/registration/root-props';
import { InternalBox } from '../../text/box/internal-box';
import { useLoadingButtonCount } from '../button/button';
import styles from './button-dropdown.module.css';
import {
  type ButtonDropdownMainAction,
  MainActionButton,
  MenuTriggerButton,
  MenuTriggerFrame,
  SplitTrigger,
} from './dropdown-triggers';
import { type ButtonDropdownItems, isItemGroup, isLinkItem, walkItemTree } from './item-tree';
import { type ButtonDropdownVariant, MenuContext } from './menu-context';
import { ItemsList } from './menu-groups';
import type { AnalyticsMetadataTransformer } from './menu-item';
import { type ItemClickDetail, useButtonDropdownBehaviour } from './use-menu-behaviour';

export interface ButtonDropdownProps extends RootProps {
  ref?: Ref<Focusable>;
  items: ButtonDropdownItems;
  /** The trigger's label. */
  children?: ReactNode;
  variant?: 'normal' | 'primary' | 'icon';
  /**
   * While set, the menu can't show: one that is open closes, and clicks on the trigger don't open
   * it.
   */
  loading?: boolean;
  /** Announced while the trigger is loading. */
  loadingText?: string;
  disabled?: boolean;
  disabledReason?: string;
  /** Groups open as menus of their own instead of showing their entries at once. */
  expandableGroups?: boolean;
  /** Shows the menu over everything that would clip it. */
  expandToViewport?: boolean;
  ariaLabel?: string;
  /** A button beside the menu's trigger, for the variants "normal" and "primary". */
  mainAction?: ButtonDropdownMainAction;
  /**
   * Called for links too, after onItemFollow. For a checkbox item the detail carries the opposite
   * of its present state; the menu stores nothing, so the caller has to pass the new `checked`
   * back in the items.
   */
  onItemClick?: ComponentEventHandler<ItemClickDetail>;
  /** Called first when a plain click or key follows a link item. */
  onItemFollow?: ComponentEventHandler<ItemClickDetail>;
}

/** What a trigger of the caller's own needs. */
export interface CustomTriggerProps {
  testUtilsClass?: string;
  ariaExpanded: boolean;
  /**
   * Does nothing while the button is loading or disabled, so the caller's trigger needs no check
   * of its own.
   */
  onClick: () => void;
  /** Belongs on the element that takes the focus when the menu closes. */
  triggerRef: RefCallback<Focusable>;
  ariaLabel?: string;
  disabled: boolean;
  disabledReason?: string;
  isOpen: boolean;
}

/** What only the kit's own components ask of a menu button. */
export interface InternalButtonDropdownProps extends Omit<ButtonDropdownProps, 'variant'>, InternalRootProps {
  variant?: ButtonDropdownVariant;
  customTriggerBuilder?: (props: CustomTriggerProps) => ReactNode;
  /** Stands above the entries, as does the description. */
  title?: string;
  description?: string;
  preferCenter?: boolean;
  /**
   * Leaves out the menu's trigger. It counts only where a main action is drawn, so not with a
   * custom trigger.
   */
  showMainActionOnly?: boolean;
  linkStyle?: boolean;
  analyticsMetadataTransformer?: AnalyticsMetadataTransformer;
}

export function InternalButtonDropdown({
  ref,
  items,
  children,
  variant = 'normal',
  loading = false,
  loadingText,
  disabled = false,
  disabledReason,
  expandableGroups = false,
  expandToViewport,
  ariaLabel,
  mainAction,
  onItemClick,
  onItemFollow,
  customTriggerBuilder,
  title,
  description,
  preferCenter,
  showMainActionOnly = false,
  linkStyle,
  analyticsMetadataTransformer,
  __internalRootRef,
  ...props
}: InternalButtonDropdownProps) {
  // Covers the whole tree on each render, before any markup is made, and the main action even
  // where the variant won't show it.
  assertSafeHrefs(items, mainAction);
  useLoadingButtonCount(loading);
  const isMobile = useMobileViewport();
  const dropdownId = usePrefixedId('dropdown');
  const triggerId = usePrefixedId('kelvraui-button-dropdown__trigger');
  const headerId = usePrefixedId('kelvraui-button-dropdown__header');

  // A main action with the variant "icon" gives false here: it is left out with a warning, and the
  // button behaves as if it had none.
  const hasMainAction = mainAction !== undefined && (variant === 'normal' || variant === 'primary');
  if (mainAction && !hasMainAction) {
    devWarnOnce(
      'ButtonDropdown',
      'Main action is only supported for "primary" and "normal" component variant.',
    );
  }

  const mainActionRef = useRef<Focusable>(null);
  const menuTriggerRef = useRef<Focusable>(null);
  const triggerRef = useMergeRefs(menuTriggerRef);
  // Without a dependency list the handle is made anew after each render, so `focus` knows the
  // present layout. Beside a main action the caller's focus goes to that button; with a custom
  // trigger, or no main action, it goes to the menu's trigger.
  useImperativeHandle(ref, () => ({
    focus: (options) =>
      (customTriggerBuilder || !hasMainAction ? menuTriggerRef : mainActionRef).current?.focus(options),
  }));

  // Goes to the menu's trigger even beside a main action, unlike the handle above. The page must
  // not scroll just because a menu closes.
  const returnFocus = () => menuTriggerRef.current?.focus({ preventScroll: true });
  // What isn't named here stays in `menu` and is spread into the context below, so taking out
  // another name also takes it from the entries.
  const { toggleDropdown, closeDropdown, setIsUsingMouse, onKeyDown, onKeyUp, ...menu } =
    useButtonDropdownBehaviour({
      items,
      onItemClick,
      onItemFollow,
      onReturnFocus: returnFocus,
      hasExpandableGroups: expandableGroups,
      isInRestrictedView: isMobile,
      expandToViewport,
    });
  const canBeOpen = !loading && !disabled;
  // Derived, so that the menu disappears in the same render in which `loading` or `disabled` turns
  // true; the hook's own state follows in the effect below.
  const isOpen = menu.isOpen && canBeOpen;
  // It must not open again by itself when it may be used again.
  useLayoutEffect(() => {
    // The effect has no dependency list, and this check keeps it idle in ordinary renders. It also
    // undoes an opening by key, as the key handlers toggle the hook's state without asking
    // canBeOpen.
    if (!menu.isOpen || canBeOpen) return;
    // The body has the focus when the focused entry was removed with the menu. If the user has
    // moved on to another element, the focus stays there.
    if (document.activeElement === document.body) returnFocus();
    closeDropdown();
  });
  const toggleByClick = () => {
    // On a mobile viewport the menu opens without highlighting its first entry, and so without
    // moving the focus to it.
    if (canBeOpen) toggleDropdown({ moveHighlightOnOpen: !isMobile });
  };

  function renderTrigger() {
    if (customTriggerBuilder) {
      return customTriggerBuilder({
        testUtilsClass: styles['test-utils-button-trigger'],
        ariaExpanded: isOpen,
        onClick: toggleByClick,
        triggerRef,
        ariaLabel,
        disabled,
        disabledReason,
        isOpen,
      });
    }
    return (
      <MenuTriggerButton
        ref={triggerRef}
        id={hasMainAction ? undefined : triggerId}
        variant={variant}
        isOpen={isOpen}
        loading={loading}
        loadingText={loadingText}
        disabled={disabled}
        disabledReason={disabledReason}
        ariaLabel={ariaLabel}
        badge={!hasMainAction && variant === 'icon' && hasBadge(items)}
        __emitPerformanceMarks={!hasMainAction}
        onClick={(event) => {
          // Enter and space don't come this way: the root's key handlers toggle the menu and
          // prevent the browser's own click, or one press would toggle twice.
          event.preventDefault();
          toggleByClick();
        }}
      >
        {children}
      </MenuTriggerButton>
    );
  }

  // A custom trigger wins over a main action: with both, only the custom one is drawn.
  const isSplit = hasMainAction && !customTriggerBuilder;
  const mainActionButton = isSplit && (
    <MainActionButton ref={mainActionRef} variant={variant} mainAction={mainAction} />
  );
  const trigger =
    isSplit && showMainActionOnly ? (
      <div className={styles['split-trigger']}>{mainActionButton}</div>
    ) : (
      <MenuTriggerFrame isOpen={isOpen} disabled={disabled} splitVariant={isSplit ? variant : undefined}>
        {renderTrigger()}
      </MenuTriggerFrame>
    );

  // A header names the menu ahead of the trigger: with a title, the list is labelled by headerId
  // even where isNamedByTrigger is true.
  const hasHeader = Boolean(title || description);
  // Beside a main action the trigger gets no id, so it couldn't serve as the label.
  const isNamedByTrigger = !ariaLabel && !mainAction && variant !== 'icon' && variant !== 'inline-icon';
  // Taken out to be joined with the classes below, which would otherwise replace it.
  const { className, ...rootProps } = pickRootProps(props);
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: it hears of what happens to the trigger and the menu.
    <div
      {...rootProps}
      ref={__internalRootRef}
      className={clsx(styles['button-dropdown'], styles[`variant-${variant}`], className)}
      aria-owns={isOpen && expandToViewport ? dropdownId : undefined}
      onKeyDown={onKeyDown}
      onKeyUp={onKeyUp}
      onMouseDown={() => setIsUsingMouse(true)}
      onMouseMove={() => setIsUsingMouse(true)}
    >
      <Dropdown
        open={isOpen}
        stretchWidth={false}
        stretchTriggerHeight={variant === 'navigation'}
        expandToViewport={expandToViewport}
        preferCenter={preferCenter}
        onDropdownClose={() => toggleDropdown()}
        dropdownId={dropdownId}
        trigger={
          isSplit && !showMainActionOnly ? (
            <SplitTrigger
              variant={variant}
              ariaLabel={ariaLabel}
              mainAction={mainActionButton}
              onMainActionClick={closeDropdown}
            >
              {trigger}
            </SplitTrigger>
          ) : (
            trigger
          )
        }
      >
        {isOpen && (
          <MenuContext value={{ ...menu, variant }}>
            {hasHeader && (
              <div id={headerId} className={styles.header}>
                {title && (
                  <div className={styles.title}>
                    <InternalBox
                      variant="h2"
                      fontSize="heading-s"
                      fontWeight="bold"
                      color="inherit"
                      padding="n"
                      margin="n"
                    >
                      {title}
                    </InternalBox>
                  </div>
                )}
                {description && (
                  <InternalBox fontSize="body-s">
                    <div className={styles.description}>{description}</div>
                  </InternalBox>
                )}
              </div>
            )}
            <OptionsList
              open
              position="static"
              role="menu"
              decreaseBlockMargin
              ariaLabel={ariaLabel}
              ariaLabelledby={hasHeader ? headerId : isNamedByTrigger ? triggerId : undefined}
              statusType="finished"
            >
              <ItemsList
                items={items}
                lastInDropdown
                hasExpandableGroups={expandableGroups}
                expandToViewport={expandToViewport}
                linkStyle={linkStyle}
                analyticsMetadataTransformer={analyticsMetadataTransformer}
              />
            </OptionsList>
          </MenuContext>
        )}
      </Dropdown>
    </div>
  );
}

/** Also inside groups: a script address in any entry would reach the page. */
function assertSafeHrefs(items: ButtonDropdownItems, mainAction: ButtonDropdownMainAction | undefined) {
  assertSafeHref('ButtonDropdown', mainAction?.href);
  walkItemTree(items, (entry) => {
    // Groups come past here too, but the walk goes down into them by itself, so looking at the
    // single entry is enough.
    if (isLinkItem(entry)) assertSafeHref('ButtonDropdown', entry.href);
  });
}

/** Whether something new stands in the menu or in its groups. */
function hasBadge(items: ButtonDropdownItems, inGroups = true): boolean {
  // Looks one level down: the recursive call passes false, which ends the search at groups within
  // groups. A badge on an item of a top-level group gives true; one a level deeper gives false, as
  // does an empty list.
  return items.some((entry) =>
    isItemGroup(entry) ? inGroups && hasBadge(entry.items, false) : Boolean(entry.badge),
  );
}

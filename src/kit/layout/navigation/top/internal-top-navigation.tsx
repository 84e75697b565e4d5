/*
 * Renders the top bar with its identity, search and utilities, and moves what doesn't fit into an
 * overflow menu. The layout hook gets the same content and answers with a state that says what to
 * hide; the bar, the menu and the search button are all derived from that state during render. A
 * hidden copy of the bar with everything in it is rendered alongside and reports its size changes
 * to the hook's measure function. The component's own state is just whether the menu is open.
 */
import { clsx } from 'clsx';
import { type ReactNode, useRef, useState } from 'react';
import { useKitI18n } from '#src/kit/core/contexts/kit-text';
import type { Focusable } from '#src/kit/core/hooks/use-refs';
import { useUpdateEffect } from '#src/kit/core/hooks/use-update-effect';
import { VisualContextScope } from '#src/kit/core/looks/visual-context';
import { devWarnOnce, IS_DEV_BUILD } from '#src/kit/core/registration/dev-warnings';
import { type InternalRootProps, pickRootProps, type RootProps } from '#src/kit/core/registration/root-props';
import { hasCheckboxItems } from '#src/kit/display/buttons/button-dropdown/item-tree';
import { Identity, type TopNavigationIdentity } from './identity';
import { MeasuredCopy } from './measured-copy';
import { type EndOffset, MenuDropdownTrigger } from './menu-dropdown';
import { OverflowMenu } from './overflow/overflow-menu';
import styles from './top-navigation.module.css';
import { useTopNavigationLayout } from './use-top-navigation-layout';
import type { TopNavigationUtilityDefinition } from './utility-definitions';
import { UtilitySlot } from './utility-slot';

export interface TopNavigationProps extends RootProps {
  identity: TopNavigationIdentity;
  /** A field, which becomes a button where there is no room. */
  search?: ReactNode;
  /**
   * The order matters: the layout state names hidden utilities by their position in this list.
   */
  utilities?: readonly TopNavigationUtilityDefinition[];
  i18nStrings?: {
    searchIconAriaLabel?: string;
    searchDismissIconAriaLabel?: string;
    overflowMenuTriggerText?: string;
    overflowMenuTitleText?: string;
    overflowMenuBackIconAriaLabel?: string;
    overflowMenuDismissIconAriaLabel?: string;
  };
}

/**
 * Draws the bar from the layout state. Beyond the open menu it keeps nothing itself, so a change
 * of width needs no clean-up except for a menu that has lost its entries.
 */
export function InternalTopNavigation({
  identity,
  search,
  utilities = [],
  i18nStrings,
  __internalRootRef,
  ...props
}: TopNavigationProps & InternalRootProps) {
  const i18n = useKitI18n('top-navigation');
  // Search is passed as a flag, since the layout needs to know that there is a field and not what
  // it contains.
  const layout = useTopNavigationLayout({ identity, hasSearch: Boolean(search), utilities });
  const { state, widthClass, isSearchExpanded } = layout;
  if (IS_DEV_BUILD) warnOfCheckboxItems(utilities);

  // With three utilities and hideUtilities of [2], positions 0 and 1 stay in the bar and 2 goes to
  // the menu. Without a list nothing goes there.
  const isInMenu = (index: number) => state.hideUtilities?.includes(index) ?? false;
  // An expanded search takes the whole bar, so both lists are empty and the menu trigger
  // disappears with the utilities.
  const shownUtilities = isSearchExpanded ? [] : utilities.filter((_, index) => !isInMenu(index));
  const utilitiesInMenu = isSearchExpanded ? [] : utilities.filter((_, index) => isInMenu(index));
  const hasMenu = utilitiesInMenu.length > 0;

  const [isMenuOpen, setMenuOpen] = useState(false);
  // Closes the menu during render once its last entry has gone back to the bar or the search has
  // expanded. Otherwise the state would stay true and the menu would spring open again as soon as
  // a utility moved back into it. The check on isMenuOpen keeps this from repeating.
  if (isMenuOpen && !hasMenu) setMenuOpen(false);
  const menuTriggerRef = useRef<Focusable>(null);
  // Closing the menu hands the focus back to its trigger; if the trigger went away too, the ref is
  // null and nothing happens. A plain effect would also run on mount, when the menu is closed, and
  // take the focus then.
  useUpdateEffect(() => {
    if (!isMenuOpen) menuTriggerRef.current?.focus();
  }, [isMenuOpen]);

  // Goes to the last utility both here and in the measured copy; if the two differed, the measured
  // widths would not be those of the bar.
  const endOffset: EndOffset = widthClass === 'wide' ? 'xxl' : 'l';
  const menuText = i18n('i18nStrings.overflowMenuTriggerText', i18nStrings?.overflowMenuTriggerText);
  // Makes the one button that opens and dismisses the search. The bar passes the current state,
  // while the copy always gets the collapsed form with the search icon.
  const makeSearchUtility = (isExpanded: boolean): TopNavigationUtilityDefinition => ({
    type: 'button',
    iconName: isExpanded ? 'close' : 'search',
    ariaLabel: isExpanded
      ? i18n('i18nStrings.searchDismissIconAriaLabel', i18nStrings?.searchDismissIconAriaLabel)
      : i18n('i18nStrings.searchIconAriaLabel', i18nStrings?.searchIconAriaLabel),
    onClick: layout.onSearchUtilityClick,
  });

  // When search is hidden, its button stands in for the field. Expanding brings the field back,
  // removes the identity and keeps the button as a close icon. The copy is rendered in all cases,
  // so measuring goes on whatever the bar shows.
  return (
    <div {...pickRootProps(props)} ref={__internalRootRef}>
      <VisualContextScope contextName="top-navigation">
        <header ref={layout.breakpointRef} className={clsx(styles.bar, styles[widthClass])}>
          <div ref={layout.mainRef} className={styles.content}>
            {!isSearchExpanded && <Identity identity={identity} hideTitle={state.hideTitle} />}
            {search && (!state.hideSearch || isSearchExpanded) && (
              <div className={clsx(styles.search, isSearchExpanded && styles['search-expanded'])}>
                {search}
              </div>
            )}
            <div className={styles.utilities}>
              {state.hideSearch && (
                <UtilitySlot definition={makeSearchUtility(isSearchExpanded)} data-utility-special="search" />
              )}
              {shownUtilities.map((definition, index) => (
                <UtilitySlot
                  // biome-ignore lint/suspicious/noArrayIndexKey: utilities have no names of their own.
                  key={index}
                  definition={definition}
                  hideText={state.hideUtilityText}
                  offsetRight={!hasMenu && index === shownUtilities.length - 1 ? endOffset : undefined}
                  data-utility-index={index}
                  data-utility-hide={`${state.hideUtilityText ?? false}`}
                />
              ))}
              {hasMenu && (
                <MenuDropdownTrigger
                  ref={menuTriggerRef}
                  isOpen={isMenuOpen}
                  offsetRight="l"
                  onClick={() => setMenuOpen(!isMenuOpen)}
                >
                  {menuText}
                </MenuDropdownTrigger>
              )}
            </div>
          </div>
        </header>
        {hasMenu && isMenuOpen && (
          <div className={styles['overflow-layer']}>
            <OverflowMenu
              headerText={i18n('i18nStrings.overflowMenuTitleText', i18nStrings?.overflowMenuTitleText)}
              backIconAriaLabel={i18n(
                'i18nStrings.overflowMenuBackIconAriaLabel',
                i18nStrings?.overflowMenuBackIconAriaLabel,
              )}
              dismissIconAriaLabel={i18n(
                'i18nStrings.overflowMenuDismissIconAriaLabel',
                i18nStrings?.overflowMenuDismissIconAriaLabel,
              )}
              items={utilitiesInMenu}
              onClose={() => setMenuOpen(false)}
            />
          </div>
        )}
        <MeasuredCopy
          ref={layout.copyRef}
          widthClass={widthClass}
          identity={identity}
          hasSearch={Boolean(search)}
          searchUtility={makeSearchUtility(false)}
          utilities={utilities}
          endOffset={endOffset}
          menuText={menuText}
          onResize={layout.measure}
        />
      </VisualContextScope>
    </div>
  );
}

/**
 * Tells developers about checkbox entries, which the overflow submenu leaves out of its list. One
 * such menu among the utilities is enough for the warning.
 */
function warnOfCheckboxItems(utilities: readonly TopNavigationUtilityDefinition[]) {
  if (!utilities.some((utility) => utility.type === 'menu-dropdown' && hasCheckboxItems(utility.items)))
    return;
  devWarnOnce(
    'TopNavigation',
    'The TopNavigation component does not support menu-dropdown items with `itemType` equal to `checkbox`.',
  );
}

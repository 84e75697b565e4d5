import type { TopNavigationUtilityDefinition } from './utility-definitions';

/** What the bar leaves out for want of room. */
export interface ResponsiveState {
  hideUtilityText?: boolean;
  hideSearch?: boolean;
  /** By their places in the list. They stand in a menu instead. */
  hideUtilities?: readonly number[];
  hideTitle?: boolean;
}

interface BarContent {
  utilities: readonly TopNavigationUtilityDefinition[];
  hasSearch: boolean;
  hasTitleWithLogo: boolean;
}

/** From everything shown to as little as can be. */
export function getResponsiveStates({
  utilities,
  hasSearch,
  hasTitleWithLogo,
}: BarContent): ResponsiveState[] {
  const compact: ResponsiveState = { hideUtilityText: true, ...(hasSearch && { hideSearch: true }) };
  const collapsible = [...utilities.keys()].filter((index) => !utilities[index]?.disableUtilityCollapse);
  const states: ResponsiveState[] = [{}];
  if (utilities.some(({ text }) => text)) states.push({ hideUtilityText: true });
  if (hasSearch) states.push(compact);
  for (const count of collapsible.keys()) {
    states.push({ ...compact, hideUtilities: collapsible.slice(0, count + 1) });
  }
  if (hasTitleWithLogo) {
    states.push({
      ...compact,
      ...(collapsible.length > 0 && { hideUtilities: collapsible }),
      hideTitle: true,
    });
  }
  return states;
}

/** In px. All but the bar's own come from a copy that has room for everything. */
export interface BarSizes {
  available: number;
  /** With the title. */
  identity: number;
  title: number;
  searchSlot: number;
  /** The button that stands for the search. */
  searchUtility: number;
  /** The gap before the utilities. */
  utilitiesInset: number;
  utilitiesWithText: readonly number[];
  utilitiesWithoutText: readonly number[];
  /** The button of the menu that takes the utilities. */
  menuTrigger: number;
}

/** Kept free, so that nothing touches. */
const SPARE_ROOM = 20;

/** The first state that fits. The bar may overflow when none does. */
export function chooseResponsiveState(
  states: readonly ResponsiveState[],
  hasSearch: boolean,
  sizes: BarSizes | undefined,
): ResponsiveState {
  if (!sizes?.available) return states[0] ?? {};
  const fits = (state: ResponsiveState) =>
    getRequiredWidth(state, hasSearch, sizes) <= sizes.available - SPARE_ROOM;
  return states.find(fits) ?? states.at(-1) ?? {};
}

function getRequiredWidth(state: ResponsiveState, hasSearch: boolean, sizes: BarSizes): number {
  const { hideUtilityText, hideSearch, hideUtilities = [], hideTitle } = state;
  const widths = hideUtilityText ? sizes.utilitiesWithoutText : sizes.utilitiesWithText;
  const parts = [
    sizes.identity,
    hideTitle ? -sizes.title : 0,
    hasSearch ? (hideSearch ? sizes.searchUtility : sizes.searchSlot) : 0,
    sizes.utilitiesInset,
    ...widths.filter((_, index) => !hideUtilities.includes(index)),
    hideUtilities.length > 0 ? sizes.menuTrigger : 0,
  ];
  return parts.reduce((sum, width) => sum + width, 0);
}

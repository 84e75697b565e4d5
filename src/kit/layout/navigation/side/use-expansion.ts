import { useState } from 'react';
import { containsActiveHref, type ExpandableLinkGroupItem, type SectionItem } from './item-tree';

/** A section is as its record says until the user toggles it. Another record starts anew. */
export function useSectionExpansion(item: SectionItem): [boolean, (isExpanded: boolean) => void] {
  const [state, setState] = useState<{ item: SectionItem; isExpanded: boolean }>();
  const isExpanded = state?.item === item ? state.isExpanded : (item.defaultExpanded ?? true);
  return [isExpanded, (changed) => setState({ item, isExpanded: changed })];
}

interface LinkGroupState {
  item: ExpandableLinkGroupItem;
  activeHref: string | undefined;
  /** Whether another page became the active one since the record came. */
  hasMoved: boolean;
  toggled?: boolean;
}

/**
 * A group opens and closes with the active page until the user toggles it. What its record says holds until another
 * page is active; another record starts anew.
 */
export function useLinkGroupExpansion(
  item: ExpandableLinkGroupItem,
  activeHref: string | undefined,
): [boolean, (isExpanded: boolean) => void] {
  const [last, setState] = useState<LinkGroupState>({ item, activeHref, hasMoved: false });
  let state = last;
  if (last.item !== item) state = { item, activeHref, hasMoved: false };
  else if (last.activeHref !== activeHref) state = { ...last, activeHref, hasMoved: true };
  if (state !== last) setState(state);

  const leadsToActive = activeHref !== undefined && containsActiveHref([item], activeHref);
  const automatic = (state.hasMoved ? undefined : item.defaultExpanded) ?? leadsToActive;
  return [state.toggled ?? automatic, (toggled) => setState({ ...state, toggled })];
}

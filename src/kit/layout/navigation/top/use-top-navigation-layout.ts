/*
 * Chooses what the bar shows from measured widths, and keeps whether the search is expanded. The
 * room comes from the bar itself and the widths of the parts from the copy, so a part that is left
 * out still has a known width. The caller has to attach both refs and to mark the parts of the
 * copy with the classes and data attributes that the selectors look for.
 */
import { useLayoutEffect, useRef, useState } from 'react';
import { useSizeObserver } from '#src/kit/core/dom/use-size-observer';
import { useContainerBreakpoint } from '#src/kit/core/looks/breakpoints';
import { isSameData } from '#src/shared/is-same-data';
import type { TopNavigationIdentity } from './identity';
import { type BarSizes, chooseResponsiveState, getResponsiveStates } from './responsive-states';
import styles from './top-navigation.module.css';
import type { TopNavigationUtilityDefinition } from './utility-definitions';

interface LayoutInputs {
  identity: TopNavigationIdentity;
  hasSearch: boolean;
  utilities: readonly TopNavigationUtilityDefinition[];
}

/**
 * Keyed by the breakpoint that the bar has reached; `default` means that it is below both.
 */
const widthClasses = { s: 'wide', xxs: 'medium', default: 'narrow' } as const;

/** Decides what the bar leaves out, by the sizes that its parts have in a copy with room for all of them. */
export function useTopNavigationLayout({ identity, hasSearch, utilities }: LayoutInputs) {
  const mainRef = useRef<HTMLDivElement>(null);
  const copyRef = useRef<HTMLDivElement>(null);
  const [breakpoint, breakpointRef] = useContainerBreakpoint(['xxs', 's']);
  // Without a breakpoint yet, the bar counts as wide.
  const widthClass = widthClasses[(breakpoint ?? 's') as keyof typeof widthClasses];

  const [sizes, setSizes] = useState<BarSizes>();
  function measure() {
    // Without both elements nothing can be measured, and the last sizes stay.
    if (!mainRef.current || !copyRef.current) return;
    const measured = measureBar(mainRef.current, copyRef.current);
    // Each measuring makes a new object. Giving back the last one when the numbers are equal lets
    // React skip a render that would change nothing.
    setSizes((last) => (isSameData(last, measured) ? last : measured));
  }
  useSizeObserver(mainRef, measure);
  // These change the sizes within the copy.
  useLayoutEffect(measure, [identity, hasSearch, utilities, widthClass]);

  // The title may go only where a logo is left to stand for it.
  const hasTitleWithLogo = Boolean(identity.logo && identity.title);
  const states = getResponsiveStates({ utilities, hasSearch, hasTitleWithLogo });
  // Before the first measuring the sizes are undefined, which gives the state with everything
  // shown.
  const state = chooseResponsiveState(states, hasSearch, sizes);

  const [isSearchExpanded, setSearchExpanded] = useState(false);
  // Or the search would fill the bar by itself the next time that it has no room.
  if (isSearchExpanded && !state.hideSearch) setSearchExpanded(false);
  // Waits for the commit, as the field can take the focus only once the expanded search is in the
  // page.
  useLayoutEffect(() => {
    if (isSearchExpanded) mainRef.current?.querySelector<HTMLElement>(`.${styles.search} input`)?.focus();
  }, [isSearchExpanded]);

  return {
    mainRef,
    copyRef,
    measure,
    breakpointRef,
    state,
    widthClass,
    isSearchExpanded,
    onSearchUtilityClick: () => setSearchExpanded(!isSearchExpanded),
  };
}

function measureBar(bar: HTMLElement, copy: HTMLElement): BarSizes {
  // Widths come in document order. The utilities of the copy must therefore stand in the order of
  // the list, as the chooser finds their widths by index.
  const measureAll = (selector: string) =>
    [...copy.querySelectorAll(selector)].map((part) => part.getBoundingClientRect().width);
  // A part that the copy lacks, such as a search, counts as 0.
  const measureOne = (selector: string) => measureAll(selector)[0] ?? 0;
  const utilities = copy.querySelector(`.${styles.utilities}`);
  return {
    available: getContentWidth(bar),
    identity: measureOne(`.${styles.identity}`),
    title: measureOne(`.${styles.title}`),
    searchSlot: measureOne(`.${styles.search}`),
    searchUtility: measureOne('[data-utility-special="search"]'),
    utilitiesInset: utilities ? Number.parseFloat(getComputedStyle(utilities).paddingInlineStart) : 0,
    utilitiesWithText: measureAll('[data-utility-hide="false"]'),
    utilitiesWithoutText: measureAll('[data-utility-hide="true"]'),
    menuTrigger: measureOne('[data-utility-special="menu-trigger"]'),
  };
}

function getContentWidth(element: HTMLElement): number {
  // Under border-box sizing the computed width includes the paddings: 1240 px with 20 on each side
  // leaves 1200 for the parts.
  const { width, paddingInlineStart, paddingInlineEnd } = getComputedStyle(element);
  return (
    Number.parseFloat(width) - Number.parseFloat(paddingInlineStart) - Number.parseFloat(paddingInlineEnd)
  );
}

import { createContext, type ReactNode, useContext } from 'react';
import { PACKAGE_VERSION } from './kit-identity';

/** Class names by the sheet's local keys. */
type StyleMap = Readonly<Record<string, string>>;

/** The build of the kit that a component renders as. Parts of the kit can be shown as another, older build. */
export interface KitBuild {
  version: string;
  /** The build's own instance of a style sheet, found by the main build's map. */
  styles: ReadonlyMap<StyleMap, StyleMap>;
  /** Whether the build does without the newer features, such as most of what is told to analytics. */
  reduced: boolean;
  /** Set by a build that lays its tables out in one direction, whatever the page's. */
  direction?: 'ltr';
  /** The build's own icons by name, in place of the main build's. */
  icons?: Readonly<Record<string, ReactNode>>;
  /** Where a container's sticky header stops, as a CSS length, in place of the main build's rule. */
  getStickyTop?(place: StickyHeaderPlace): string;
}

export interface StickyHeaderPlace {
  /** In px, where the container's owner gave one. */
  stickyOffset: number | undefined;
  /** In px: what the owner adds, less what a phone does without. */
  offset: number;
  /** In px: the bars of a layout of the second build. */
  layout: { stickyOffsetTop: number; mobileBarHeight: number };
  isMobile: boolean;
  isInScrollArea: boolean;
}

const mainKitBuild: KitBuild = { version: PACKAGE_VERSION, styles: new Map(), reduced: false };

export const KitBuildContext = createContext(mainKitBuild);

/** The style map that a component shared by all builds draws itself with. */
export function useKitStyles(styles: StyleMap): StyleMap {
  return useContext(KitBuildContext).styles.get(styles) ?? styles;
}

import { createContext, useContext } from 'react';
import { PACKAGE_VERSION } from './kit-identity';

/** Class names by the sheet's local keys. */
type StyleMap = Readonly<Record<string, string>>;

/** The build of the kit that a component renders as. Parts of the kit can be shown as another, older build. */
interface KitBuild {
  version: string;
  /** The build's own instance of a style sheet, found by the main build's map. */
  styles: ReadonlyMap<StyleMap, StyleMap>;
  /** Whether the build registers its components in the shorter, older form. */
  reduced: boolean;
}

const mainKitBuild: KitBuild = { version: PACKAGE_VERSION, styles: new Map(), reduced: false };

export const KitBuildContext = createContext(mainKitBuild);

/** The style map that a component shared by all builds draws itself with. */
export function useKitStyles(styles: StyleMap): StyleMap {
  return useContext(KitBuildContext).styles.get(styles) ?? styles;
}

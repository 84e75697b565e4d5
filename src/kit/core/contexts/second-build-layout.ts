import { createContext } from 'react';

// What a layout of the second build tells its content. The main build's layout hands it over in style properties.

/** Told the height (px) of a full-page table's dark header, and 0 when that goes away. */
export const HeaderHeightReportContext = createContext<(height: number) => void>(() => {});

interface StickyOffsets {
  /** In px from the edges of the window. */
  stickyOffsetTop: number;
  stickyOffsetBottom: number;
  mobileBarHeight: number;
  /** Asks for a ground behind what a sticky header leaves open. */
  setHasStickyBackground?(hasBackground: boolean): void;
}

export const AppLayoutStickyOffsetsContext = createContext<StickyOffsets>({
  stickyOffsetTop: 0,
  stickyOffsetBottom: 0,
  mobileBarHeight: 0,
});

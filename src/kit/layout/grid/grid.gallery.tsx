/*
 * Each gallery state is a component that show builds from a grid definition. It renders one cell
 * for each entry, so children and entries line up by index, and the cell prints the entry that
 * places it.
 */
import type { ReactNode } from 'react';
import type { GalleryEntry } from '#gallery/gallery-entry';
import { Grid, type GridProps } from './grid';

function Cell({ children }: { children: ReactNode }) {
  return (
    <div style={{ padding: 8, overflowWrap: 'anywhere', background: 'var(--kelvraui-color-divider)' }}>
      {children}
    </div>
  );
}

/**
 * The entry's JSON serves as key and as text, so the entries of one definition must differ. The
 * props are spread after gridDefinition and would replace it if they held one.
 */
function show(gridDefinition: GridProps['gridDefinition'], props?: GridProps) {
  return () => (
    <div style={{ inlineSize: 960, maxInlineSize: '100%' }}>
      <Grid gridDefinition={gridDefinition} {...props}>
        {gridDefinition?.map((definition) => (
          <Cell key={JSON.stringify(definition)}>{JSON.stringify(definition)}</Cell>
        ))}
      </Grid>
    </div>
  );
}

const entry: GalleryEntry = {
  family: 'Layout',
  title: 'Grid',
  states: {
    Spans: show([{ colspan: 3 }, { colspan: 9 }, { colspan: 4 }, { colspan: 8 }]),
    'By its own width': show([{ colspan: { default: 12, xs: 8 } }, { colspan: { default: 12, xs: 4 } }]),
    'Offset and shifted': show([
      { colspan: 3, offset: 3 },
      { colspan: 6 },
      { colspan: 4, push: 8 },
      { colspan: 8, pull: 4 },
    ]),
    'Without gutters': show([{ colspan: 6 }, { colspan: 5 }], { disableGutters: true }),
  },
};

export default entry;

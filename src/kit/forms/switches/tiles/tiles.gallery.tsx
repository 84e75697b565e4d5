/*
 * Shows the tiles in the gallery at several container widths, with and without images. Each
 * example holds its own choice and feeds it back from `onChange`.
 */
import { useState } from 'react';
import type { GalleryEntry } from '#gallery/gallery-entry';
import type { TilesItem } from './tile';
import { Tiles, type TilesProps } from './tiles';

/**
 * Takes its colours from the kit's custom properties, so it follows whatever values apply where it
 * is shown.
 */
const image = (
  <svg viewBox="0 0 64 32" width="128" role="img" aria-label="Preview">
    <rect width="64" height="32" fill="var(--kelvraui-color-divider)" />
    <path
      d="M4 24l12-10 12 6 14-14 18 10"
      fill="none"
      stroke="var(--kelvraui-color-primary)"
      strokeWidth="2"
    />
  </svg>
);
const items: TilesItem[] = [
  { value: 'pump', label: 'Pump', description: 'Moves a liquid' },
  { value: 'fan', label: 'Fan', description: 'Moves air' },
  { value: 'motor', label: 'Motor', description: 'Drives another machine' },
];

function showTiles(inlineSize: number, props: Partial<TilesProps>) {
  // The width is set on a wrapper because tiles respond to their container. `maxInlineSize` lets
  // the wrapper shrink on a narrower page, which can lower the column count too.
  return () => {
    const [value, setValue] = useState('pump');
    return (
      <div style={{ inlineSize, maxInlineSize: '100%' }}>
        <Tiles
          ariaLabel="Kind of machine"
          value={value}
          items={items}
          onChange={({ detail }) => setValue(detail.value)}
          {...props}
        />
      </div>
    );
  };
}

/**
 * Three items ask for three columns, and the width of each example limits how many are used. Among
 * the disabled items only Fan can be chosen, while the initial choice, Pump, is disabled.
 */
const entry: GalleryEntry = {
  family: 'Forms',
  title: 'Tiles',
  states: {
    Wide: showTiles(720, {}),
    'In two columns': showTiles(500, { items: items.map((item) => ({ ...item, image })) }),
    Narrow: showTiles(300, {}),
    'Disabled items': showTiles(720, {
      items: items.map((item, index) => ({ ...item, image, disabled: index !== 1 })),
    }),
    'Read-only': showTiles(720, { readOnly: true }),
  },
};

export default entry;

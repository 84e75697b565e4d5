/*
 * Shows the column layout with the same five measurements in several arrangements, from a fixed
 * number of columns to one that follows the width.
 */
import type { GalleryEntry } from '#gallery/gallery-entry';
import { InternalBox } from '#src/kit/display/text/box/internal-box';
import { ColumnLayout, type ColumnLayoutProps } from './column-layout';

/**
 * Five cells don't fill rows of two, three or four, so those states also show a last row that is
 * short.
 */
const values = [
  ['Velocity (RMS)', '2.8 mm/s'],
  ['Acceleration (peak)', '1.4 g'],
  ['Temperature', '48 °C'],
  ['Speed', '1,480 rpm'],
  ['Last measurement', 'Eight minutes ago'],
];

/**
 * Returns a function, so a state's elements are created only when it is called. The box is 800 px
 * wide at most and shrinks with its surroundings.
 */
function show(props: ColumnLayoutProps) {
  return () => (
    <div style={{ inlineSize: 800, maxInlineSize: '100%' }}>
      <ColumnLayout {...props}>
        {values.map(([key, value]) => (
          <div key={key}>
            <InternalBox variant="kelvraui-key-label">{key}</InternalBox>
            {value}
          </div>
        ))}
      </ColumnLayout>
    </div>
  );
}

/**
 * The last state asks for four columns, but at 800 px only 3 of 220 fit, and the odd number is
 * lowered to 2.
 */
const entry: GalleryEntry = {
  family: 'Layout',
  title: 'Column layout',
  states: {
    'Three columns': show({ columns: 3 }),
    'Text grid': show({ columns: 4, variant: 'text-grid' }),
    'With lines between rows': show({ columns: 1, borders: 'horizontal' }),
    'With all lines': show({ columns: 3, borders: 'all' }),
    'By the width that they need': show({ columns: 4, minColumnWidth: 220, variant: 'text-grid' }),
  },
};

export default entry;

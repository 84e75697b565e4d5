/*
 * Shows the box in the gallery by its texts, sizes, colours and spacing. States that vary a single
 * prop come from one helper; those that need more markup are written out.
 */
import type { GalleryEntry } from '#gallery/gallery-entry';
import { Box, type BoxProps } from './box';

/**
 * Returns a render function, so the boxes are made only when a state is shown. For fontSize and
 * body-s it gives a Box of that size with the text body-s.
 */
function show(name: keyof BoxProps, values: readonly string[]) {
  return () =>
    values.map((value) => (
      <div key={value}>
        <Box {...{ [name]: value }}>{value}</Box>
      </div>
    ));
}

const entry: GalleryEntry = {
  family: 'Basics',
  title: 'Box',
  states: {
    Texts: show('variant', ['p', 'b', 'code', 'pre', 'samp', 'small', 'a', 'kelvraui-gen-ai-label']),
    Headings: show('variant', ['h1', 'h2', 'h3', 'h4', 'h5']),
    'Key and value': () => (
      <>
        <Box variant="kelvraui-key-label">Velocity (RMS)</Box>
        <Box variant="kelvraui-value-large">4.7</Box> mm/s
      </>
    ),
    Sizes: show('fontSize', ['body-s', 'body-m', 'heading-s', 'heading-m', 'heading-xl', 'display-l']),
    Weights: show('fontWeight', ['light', 'normal', 'bold']),
    Colours: show('color', [
      'text-label',
      'text-body-secondary',
      'text-status-error',
      'text-status-success',
      'text-status-info',
      'text-status-inactive',
      'text-status-warning',
    ]),
    // The outer background shows through the margin and padding, up to the background of the text.
    // Being an inline-block, it encloses the margin instead of letting it collapse through.
    Spacing: () =>
      (['xxs', 's', 'l', 'xxl'] as const).map((size) => (
        <div key={size} style={{ display: 'inline-block', background: 'var(--kelvraui-color-divider)' }}>
          <Box margin={size} padding={{ horizontal: size }}>
            <span style={{ background: 'var(--kelvraui-color-background-container)' }}>{size}</span>
          </Box>
        </div>
      )),
  },
};

export default entry;

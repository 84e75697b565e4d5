/*
 * Lists the looks of a container for the gallery, from plain content to media and a fixed height.
 * Most states are made by `show`, which turns sets of props into a function that renders them on a
 * common page. The header, text and picture are shared between states.
 */
import type { CSSProperties } from 'react';
import type { GalleryEntry } from '#gallery/gallery-entry';
import { Button } from '../../buttons/button/button';
import { Header } from '../header/header';
import { Container, type ContainerProps } from './container';

/**
 * With the padding counted in, 420 px leave 388 px for the containers.
 */
const page: CSSProperties = {
  boxSizing: 'border-box',
  inlineSize: 420,
  maxInlineSize: '100%',
  padding: 16,
  background: 'var(--kelvraui-color-background-page)',
};
const header = <Header actions={<Button>Edit</Button>}>Cooling water pump</Header>;
const text = 'Watched since March. The last measurement was taken eight minutes ago.';
/**
 * `preserveAspectRatio="none"` lets the drawing stretch to whatever shape the media area has.
 */
const picture = (
  <svg viewBox="0 0 16 9" preserveAspectRatio="none" role="img" aria-label="A pump">
    <rect width="16" height="9" fill="var(--kelvraui-color-divider)" />
    <circle cx="8" cy="4.5" r="2.5" fill="var(--kelvraui-color-border)" />
  </svg>
);

/**
 * Takes several sets of props because stacked containers have to stand directly upon one another.
 */
function show(...containers: ContainerProps[]) {
  return () => (
    <div style={page}>
      {containers.map((props, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: they never change.
        <Container key={index} {...props} />
      ))}
    </div>
  );
}

/**
 * The state that fits a height is written out, since `fitHeight` needs a parent with a height,
 * here 200 px, which `show` doesn't give.
 */
const entry: GalleryEntry = {
  family: 'Panels',
  title: 'Container',
  states: {
    'Content only': show({ children: text }),
    'With header and footer': show({ header, children: text, footer: 'Next measurement in 52 minutes' }),
    'Header only': show({ header }),
    Stacked: show(
      { variant: 'stacked', header: <Header>Drive end</Header>, children: text },
      { variant: 'stacked', header: <Header>Non-drive end</Header>, children: text },
    ),
    'Media at the top': show({ header, children: text, media: { content: picture, height: 120 } }),
    'Media at the side': show({
      header: <Header>Cooling water pump</Header>,
      children: text,
      media: { content: picture, position: 'side', width: 120 },
    }),
    'Fitting a height': () => (
      <div style={{ ...page, blockSize: 200 }}>
        <Container fitHeight header={<Header>Events</Header>}>
          {Array.from({ length: 9 }, (_, index) => `Measurement ${index + 1}`).join(', ')}
        </Container>
      </div>
    ),
  },
};

export default entry;

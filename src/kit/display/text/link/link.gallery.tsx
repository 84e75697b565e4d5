/*
 * Shows links in the gallery by variant, size and surroundings. One helper renders all variants
 * with the same extra props, so its states differ only in what they pass.
 */
import type { GalleryEntry } from '#gallery/gallery-entry';
import { Link, type LinkProps } from './link';

const variants = [
  'primary',
  'secondary',
  'info',
  'link',
  'recovery',
  'top-navigation',
  'kelvraui-value-large',
] as const;
const fontSizes = ['body-s', 'body-m', 'heading-s', 'heading-m', 'heading-xl', 'display-l'] as const;

/**
 * The props come after the variant, so a variant among them would replace the one of the row. With
 * an empty object there is no href, and that alone turns all the links into buttons.
 */
function showAll(props: LinkProps) {
  return () =>
    variants.map((variant) => (
      <div key={variant}>
        <Link variant={variant} {...props}>
          {variant}
        </Link>
      </div>
    ));
}

const entry: GalleryEntry = {
  family: 'Basics',
  title: 'Link',
  states: {
    Variants: showAll({ href: '#/sites' }),
    'Out of the program': showAll({ href: '#/sites', external: true, externalIconAriaLabel: 'New tab' }),
    'Acting as buttons': showAll({}),
    // No label is given for the icon here, unlike in the state for links out of the program.
    Sizes: () =>
      fontSizes.map((fontSize) => (
        <div key={fontSize}>
          <Link href="#/sites" fontSize={fontSize} external>
            {fontSize}
          </Link>
        </div>
      )),
    'In a text': () => (
      <p style={{ margin: 0, inlineSize: 260 }}>
        The limits follow ISO 20816. The{' '}
        <Link href="#/help" external>
          guide to vibration limits of rotating machines
        </Link>{' '}
        tells which class a machine belongs to.
      </p>
    ),
    Inverted: () => (
      <div style={{ padding: 12, background: 'var(--kelvraui-color-text-body)' }}>
        <Link href="#/sites" color="inverted">
          All sites
        </Link>
      </div>
    ),
  },
};

export default entry;

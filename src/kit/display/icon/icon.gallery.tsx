/*
 * Shows the icons by name, size, variant and surroundings. The names come from the table of
 * drawings, so a new icon appears by itself, while sizes and variants are lists kept by hand. In a
 * line, the font sizes 12, 16, 28 and 44 times 1.3 give lines of 15.6, 20.8, 36.4 and 57.2 pixels,
 * which lead to the small, normal, big and large drawing.
 */
import type { GalleryEntry } from '#gallery/gallery-entry';
import { BUILT_IN_ICONS } from './built-in-icons';
import { Icon, type IconName, type IconSize, type IconVariant } from './icon';

const names = Object.keys(BUILT_IN_ICONS) as IconName[];
const sizes: IconSize[] = ['small', 'normal', 'medium', 'big', 'large'];
/**
 * "inverted" is left out, as it has a state of its own on a background in the text colour.
 */
const variants: IconVariant[] = ['normal', 'subtle', 'link', 'success', 'warning', 'error', 'disabled'];

const entry: GalleryEntry = {
  family: 'Basics',
  title: 'Icon',
  states: {
    'All names': () => (
      <div style={{ display: 'flex', flexWrap: 'wrap', gap: 8 }}>
        {names.map((name) => (
          <span key={name} style={{ inlineSize: 160 }}>
            <Icon name={name} /> {name}
          </span>
        ))}
      </div>
    ),
    Sizes: () => sizes.map((size) => <Icon key={size} name="settings" size={size} />),
    Variants: () => variants.map((variant) => <Icon key={variant} name="status-info" variant={variant} />),
    Inverted: () => (
      <div style={{ padding: 4, background: 'var(--kelvraui-color-text-body)' }}>
        <Icon name="status-info" variant="inverted" />
      </div>
    ),
    Badge: () => <Icon name="notification" badge />,
    'In a line': () => (
      <>
        {[12, 16, 28, 44].map((fontSize) => (
          <div key={fontSize} style={{ fontSize, lineHeight: 1.3 }}>
            <Icon name="gen-ai" size="inherit" /> Vibration
          </div>
        ))}
      </>
    ),
    'Own drawing': () => (
      <Icon
        svg={
          <svg viewBox="0 0 16 16" aria-hidden="true">
            <path className="stroke-linejoin-round" d="M1 8h3l2-6 4 12 2-6h3" />
          </svg>
        }
      />
    ),
  },
};

export default entry;

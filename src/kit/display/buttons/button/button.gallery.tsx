/*
 * Lists the states in which the gallery shows the button. Most are made by `showAll`, which draws
 * one button for each variant it is given with the same extra props; the others are written out
 * because they need a certain text, link or width. Variants are split by whether they show their
 * text, so states about text leave out those that draw only an icon.
 */
import type { GalleryEntry } from '#gallery/gallery-entry';
import { Button, type ButtonProps } from './button';
import type { ButtonVariant } from './button-icons';

const textVariants: ButtonVariant[] = [
  'normal',
  'primary',
  'link',
  'menu-trigger',
  'inline-link',
  'breadcrumb-group',
];
const iconVariants: ButtonVariant[] = ['icon', 'inline-icon', 'modal-dismiss', 'flashbar-icon'];

function showAll(variants: readonly ButtonVariant[], props: ButtonProps) {
  // The label names the variants that don't draw their children. The shared props come after it,
  // so a state could replace it.
  return () => (
    <div style={{ display: 'flex', flexWrap: 'wrap', alignItems: 'center', gap: 16 }}>
      {variants.map((variant) => (
        <div key={variant} style={variant === 'flashbar-icon' ? flashbar : undefined}>
          <Button variant={variant} ariaLabel={variant} {...props}>
            {variant}
          </Button>
        </div>
      ))}
    </div>
  );
}

/**
 * Gives the "flashbar-icon" variant a coloured ground and an inverted text colour, in place of the
 * message it normally sits in.
 */
const flashbar = {
  padding: 8,
  background: 'var(--kelvraui-color-text-info)',
  color: 'var(--kelvraui-color-text-inverted)',
};
const allVariants = [...textVariants, ...iconVariants];
const icon: ButtonProps = { iconName: 'settings' };

const entry: GalleryEntry = {
  family: 'Buttons',
  title: 'Button',
  states: {
    Text: showAll(textVariants, {}),
    'With icon': showAll(allVariants, icon),
    'Icon at the end': showAll(textVariants, { ...icon, iconAlign: 'right' }),
    'Without text': () => (
      <>
        <Button {...icon} ariaLabel="Settings" /> <Button {...icon} ariaLabel="Settings" variant="primary" />
      </>
    ),
    Disabled: showAll(allVariants, { ...icon, disabled: true }),
    Loading: showAll(allVariants, { ...icon, loading: true }),
    'Disabled for a reason': () => (
      <Button disabled disabledReason="You can only read this site.">
        Add asset
      </Button>
    ),
    Link: () => (
      <Button href="#/measurements" iconName="external" iconAlign="right">
        Measurements
      </Button>
    ),
    'In little room': () => (
      <div style={{ inlineSize: 160, display: 'grid', gap: 8, justifyItems: 'start' }}>
        <Button iconName="upload">Take the measurement again</Button>
        <Button fullWidth variant="primary">
          Save
        </Button>
      </div>
    ),
  },
};

export default entry;

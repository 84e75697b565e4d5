/*
 * Registers each use of a box with its style props, then leaves the rendering to the internal box.
 */
import { setDisplayName } from '#src/kit/core/registration/root-props';
import { useComponentRegistration } from '#src/kit/core/registration/use-component-registration';
import { type BoxProps, InternalBox } from './internal-box';

export type { BoxProps };

export function Box({ variant = 'div', ...props }: BoxProps) {
  // Margin, padding and tagOverride are not in this list: they reach the box but not the
  // registration.
  const { color, display, float, fontSize, fontWeight, textAlign } = props;
  const registration = useComponentRegistration('Box', {
    props: { color, display, float, fontSize, fontWeight, textAlign, variant },
  });
  return <InternalBox variant={variant} {...props} {...registration} />;
}
setDisplayName(Box, 'Box');

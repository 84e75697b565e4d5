/*
 * Renders the internal box under the public name Box and registers each use along with its style
 * props.
 */
import { type BoxProps, InternalBox } from '../../foundation/box/box';
import { setDisplayName } from '../../foundation/registration/root-props';
import { useComponentRegistration } from '../../foundation/registration/use-component-registration';

export type { BoxProps };

export function Box({ variant = 'div', ...props }: BoxProps) {
  const { color, display, float, fontSize, fontWeight, textAlign } = props;
  const registration = useComponentRegistration('Box', {
    props: { color, display, float, fontSize, fontWeight, textAlign, variant },
  });
  // The props from registration come last, so they win over the caller's of the same name.
  return <InternalBox variant={variant} {...props} {...registration} />;
}
setDisplayName(Box, 'Box');

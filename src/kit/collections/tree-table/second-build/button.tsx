/*
 * Draws a button that belongs to the second build. The outer component only sets up the boundary,
 * and the inner one registers below it, because a hook can't see what its own component provides.
 */
import { BuildBoundary } from '#src/kit/core/registration/build-boundary';
import { setDisplayName } from '#src/kit/core/registration/root-props';
import { useComponentRegistration } from '#src/kit/core/registration/use-component-registration';
import { InternalButton, type ButtonProps as MainButtonProps } from '#src/kit/display/buttons/button/button';
import { secondBuild } from './build';

type ButtonProps = Omit<MainButtonProps, 'disabledReason' | 'ariaControls'>;

export function Button(props: ButtonProps) {
  return (
    <BuildBoundary build={secondBuild}>
      <RegisteredButton {...props} />
    </BuildBoundary>
  );
}
setDisplayName(Button, 'Button');

function RegisteredButton({ iconAlign = 'left', ...props }: ButtonProps) {
  // These defaults feed the registration alone; the button still gets the props as the caller left
  // them.
  const { variant = 'normal', disabled = false, loading = false } = props;
  const registration = useComponentRegistration('Button', { props: { variant, disabled, loading } });
  return <InternalButton {...props} {...registration} iconAlign={iconAlign} __emitPerformanceMarks={false} />;
}

/*
 * Draws a ring out of two circle spans that the style sheet shapes and turns. Spinner registers
 * itself and hands the result to InternalSpinner, which does the drawing and which other
 * components can use without a registration of their own.
 */
import { clsx } from 'clsx';
import { useKitStyles } from '#src/kit/core/registration/kit-build';
import {
  type InternalRootProps,
  pickRootProps,
  type RootProps,
  setDisplayName,
} from '#src/kit/core/registration/root-props';
import { useComponentRegistration } from '#src/kit/core/registration/use-component-registration';
import sheet from './spinner.module.css';

interface SpinnerProps extends RootProps {
  size?: 'normal' | 'big' | 'large';
  variant?: 'normal' | 'disabled' | 'inverted';
}

export function Spinner({ size = 'normal', variant = 'normal', ...props }: SpinnerProps) {
  const registration = useComponentRegistration('Spinner', { props: { size, variant } });
  // The registration is spread last, so its values win over a prop of the same name.
  return <InternalSpinner size={size} variant={variant} {...props} {...registration} />;
}
setDisplayName(Spinner, 'Spinner');

export function InternalSpinner({
  size = 'normal',
  variant = 'normal',
  __internalRootRef,
  ...props
}: SpinnerProps & InternalRootProps) {
  const styles = useKitStyles(sheet);
  // className is taken out of the root props because the span sets its own; left in the spread, it
  // would be overwritten.
  const { className, ...rootProps } = pickRootProps(props);
  return (
    <span
      {...rootProps}
      ref={__internalRootRef}
      className={clsx(className, styles.root, styles[`size-${size}`], styles[`variant-${variant}`])}
    >
      <span className={clsx(styles.circle, styles['circle-left'])} />
      <span className={clsx(styles.circle, styles['circle-right'])} />
    </span>
  );
}

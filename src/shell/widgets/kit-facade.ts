/**
 * What the program's screens use of the component kit, and all that they do. A pure list: a component that a
 * screen doesn't name stays out of that screen's download.
 */

export { Container } from '../../kit/display/panels/container/container';
export { Header } from '../../kit/display/panels/header/header';
export { Box } from '../../kit/display/text/box';
export { Button } from '../../kit/foundation/button/button';
export { Spinner } from '../../kit/foundation/button/spinner';
export { useFormFieldContext } from '../../kit/foundation/contexts/form-field';
export { SpaceBetween } from '../../kit/layout/space-between/space-between';
export { Icon } from './kit-wrappers/icon';

/**
 * What the program's screens use of the component kit, and all that they do. A pure list: a component that a
 * screen doesn't name stays out of that screen's download.
 */

export { ColumnLayout } from '../../kit/display/layout/column-layout/column-layout';
export { SpaceBetween } from '../../kit/display/layout/space-between/space-between';
export { Alert } from '../../kit/display/messages/alert/alert';
export { Container } from '../../kit/display/panels/container/container';
export { Header } from '../../kit/display/panels/header/header';
export { Modal } from '../../kit/display/panels/modal/modal';
export { Popover } from '../../kit/display/popover/popover';
export { ProgressBar } from '../../kit/display/status/progress-bar/progress-bar';
export { Box } from '../../kit/display/text/box';
export { Link } from '../../kit/display/text/link/link';
export { FormField } from '../../kit/forms/field/form-field';
export { Checkbox } from '../../kit/forms/switches/checkbox/checkbox';
export { RadioGroup } from '../../kit/forms/switches/radio-group/radio-group';
export { Input } from '../../kit/forms/text/input/input';
export { Textarea } from '../../kit/forms/text/textarea/textarea';
export { Button } from '../../kit/foundation/button/button';
export { Spinner } from '../../kit/foundation/button/spinner';
export { ButtonDropdown } from '../../kit/foundation/button-dropdown/button-dropdown';
export { useFormFieldContext } from '../../kit/foundation/contexts/form-field';
export { Flashbar } from './kit-wrappers/flashbar';
export { Icon } from './kit-wrappers/icon';
export { StatusIndicator } from './kit-wrappers/status-indicator';

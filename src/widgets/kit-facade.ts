/**
 * What the program's screens use of the component kit, and all that they do. A pure list: a component that a
 * screen doesn't name stays out of that screen's download.
 */

export { useTextMeasure } from '../kit/charts/axes/use-text-measure';
export { linePath, type Vertex } from '../kit/charts/bar-and-line/drawing/paths';
export { BarChart } from '../kit/charts/bar-and-line/mixed-line-bar-chart';
export { useContainerWidth } from '../kit/charts/frame/use-container-size';
export { PieChart } from '../kit/charts/pie/pie-chart';
export { nearestInSorted } from '../kit/charts/scales/nearest-in-sorted';
export { useCollection } from '../kit/collections/collection-functions/use-collection';
export { Pagination } from '../kit/collections/pagination/pagination';
export { Table } from '../kit/collections/table/table';
export type { TableColumnDefinition, TableProps } from '../kit/collections/table/table-props';
export { TextFilter } from '../kit/collections/text-filter/text-filter';
export { RelatedTable } from '../kit/collections/tree-table/related-table';
export type { TreeNode } from '../kit/collections/tree-table/tree-node';
export { useTreeCollection } from '../kit/collections/tree-table/use-tree-collection';
export { useFormFieldContext } from '../kit/core/contexts/form-field';
export type { Focusable } from '../kit/core/hooks/use-refs';
export { ScreenReaderText } from '../kit/core/live-region/screen-reader-text';
export { Button } from '../kit/display/buttons/button/button';
export { ButtonDropdown } from '../kit/display/buttons/button-dropdown/button-dropdown';
export { Alert } from '../kit/display/messages/alert/alert';
export { Container } from '../kit/display/panels/container/container';
export { ExpandableSection } from '../kit/display/panels/expandable-section/expandable-section';
export { Header } from '../kit/display/panels/header/header';
export { Modal } from '../kit/display/panels/modal/modal';
export { Popover } from '../kit/display/popover/popover';
export { ProgressBar } from '../kit/display/status/progress-bar/progress-bar';
export { Spinner } from '../kit/display/status/spinner/spinner';
export { Box } from '../kit/display/text/box/box';
export { Link } from '../kit/display/text/link/link';
export { AnnotationContext } from '../kit/display/tour/annotation-context';
export { Hotspot } from '../kit/display/tour/hotspot';
export type { Tutorial } from '../kit/display/tour/tutorial';
export { Autosuggest } from '../kit/forms/choosing/autosuggest/autosuggest';
export type {
  SelectOption,
  SelectOptionGroup,
  SelectOptions,
} from '../kit/forms/choosing/options/option-model';
export { Select, type SelectProps } from '../kit/forms/choosing/select/select';
export {
  DateRangePicker,
  type DateRangePickerProps,
} from '../kit/forms/dates/range-picker/date-range-picker';
export type {
  AbsoluteDateRange,
  DateRangePickerValue,
  RangeValidationResult,
  RelativeDateRange,
} from '../kit/forms/dates/range-picker/range-value';
export { FormField } from '../kit/forms/field/form-field';
export { Checkbox } from '../kit/forms/switches/checkbox/checkbox';
export { RadioGroup } from '../kit/forms/switches/radio-group/radio-group';
export { Input } from '../kit/forms/text/input/input';
export { Textarea } from '../kit/forms/text/textarea/textarea';
export { AppLayout } from '../kit/layout/app-layout/app-layout';
export { ColumnLayout } from '../kit/layout/column-layout/column-layout';
export { SpaceBetween } from '../kit/layout/space-between/space-between';
export { Flashbar } from './kit-wrappers/flashbar';
export { Icon } from './kit-wrappers/icon';
export { StatusIndicator } from './kit-wrappers/status-indicator';
export { Tabs } from './kit-wrappers/tabs';

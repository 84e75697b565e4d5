/**
 * All of the component kit that the program's screens may use. A pure list: a component that a screen doesn't name
 * stays out of that screen's download.
 */

export { useTextMeasure } from '#src/kit/charts/axes/use-text-measure';
export { BarChart } from '#src/kit/charts/bar-and-line/mixed-line-bar-chart';
export { useContainerWidth } from '#src/kit/charts/frame/use-container-size';
export { PieChart } from '#src/kit/charts/pie/pie-chart';
export { linePath, type Vertex } from '#src/kit/charts/plot/line-path';
export { nearestInSorted } from '#src/kit/charts/scales/nearest-in-sorted';
export { useCollection } from '#src/kit/collections/collection-functions/use-collection';
export { Pagination } from '#src/kit/collections/pagination/pagination';
export { Table } from '#src/kit/collections/table/table';
export type { TableColumnDefinition, TableProps } from '#src/kit/collections/table/table-props';
export { TextFilter } from '#src/kit/collections/text-filter/text-filter';
export { RelatedTable } from '#src/kit/collections/tree-table/related-table';
export type { TreeNode } from '#src/kit/collections/tree-table/tree-node';
export { useTreeCollection } from '#src/kit/collections/tree-table/use-tree-collection';
export { useFormFieldContext } from '#src/kit/core/contexts/form-field';
export { FocusTrap } from '#src/kit/core/focus/focus-trap';
export type { Focusable } from '#src/kit/core/hooks/use-refs';
export { ScreenReaderText } from '#src/kit/core/live-region/screen-reader-text';
export { Button } from '#src/kit/display/buttons/button/button';
export { ButtonDropdown } from '#src/kit/display/buttons/button-dropdown/button-dropdown';
export { Alert } from '#src/kit/display/messages/alert/alert';
export { Container } from '#src/kit/display/panels/container/container';
export { ExpandableSection } from '#src/kit/display/panels/expandable-section/expandable-section';
export { Header } from '#src/kit/display/panels/header/header';
export { Modal } from '#src/kit/display/panels/modal/modal';
export { Popover } from '#src/kit/display/popover/popover';
export { ProgressBar } from '#src/kit/display/status/progress-bar/progress-bar';
export { Spinner } from '#src/kit/display/status/spinner/spinner';
export { Box } from '#src/kit/display/text/box/box';
export { Link } from '#src/kit/display/text/link/link';
export { AnnotationContext } from '#src/kit/display/tour/annotation-context';
export { Hotspot } from '#src/kit/display/tour/hotspot';
export type { Tutorial } from '#src/kit/display/tour/tutorial';
export { Autosuggest } from '#src/kit/forms/choosing/autosuggest/autosuggest';
export type {
  SelectOption,
  SelectOptionGroup,
  SelectOptions,
} from '#src/kit/forms/choosing/options/option-model';
export { Select, type SelectProps } from '#src/kit/forms/choosing/select/select';
export {
  DateRangePicker,
  type DateRangePickerProps,
} from '#src/kit/forms/dates/range-picker/date-range-picker';
export type {
  AbsoluteDateRange,
  DateRangePickerValue,
  RangeValidationResult,
  RelativeDateRange,
} from '#src/kit/forms/dates/range-picker/range-value';
export { FormField } from '#src/kit/forms/field/form-field';
export { Checkbox } from '#src/kit/forms/switches/checkbox/checkbox';
export { RadioGroup } from '#src/kit/forms/switches/radio-group/radio-group';
export { Input } from '#src/kit/forms/text/input/input';
export { Textarea } from '#src/kit/forms/text/textarea/textarea';
export { AppLayout } from '#src/kit/layout/app-layout/app-layout';
export { ColumnLayout } from '#src/kit/layout/column-layout/column-layout';
export { SpaceBetween } from '#src/kit/layout/space-between/space-between';
export { Flashbar } from './kit-wrappers/flashbar';
export { Icon } from './kit-wrappers/icon';
export { StatusIndicator } from './kit-wrappers/status-indicator';
export { Tabs } from './kit-wrappers/tabs';

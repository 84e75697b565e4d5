import mainScreenReaderText from '#src/kit/core/live-region/screen-reader-text.module.css';
import secondScreenReaderText from '#src/kit/core/live-region/screen-reader-text.module.css?second';
import mainButton from '#src/kit/display/buttons/button/button.module.css';
import secondButton from '#src/kit/display/buttons/button/button.module.css?second';
import mainIcon from '#src/kit/display/icon/icon.module.css';
import secondIcon from '#src/kit/display/icon/icon.module.css?second';
import mainContainer from '#src/kit/display/panels/container/container.module.css';
import secondContainer from '#src/kit/display/panels/container/container.module.css?second';
import mainSpinner from '#src/kit/display/status/spinner/spinner.module.css';
import secondSpinner from '#src/kit/display/status/spinner/spinner.module.css?second';
import mainStatusIndicator from '#src/kit/display/status/status-indicator/status-indicator.module.css';
import secondStatusIndicator from '#src/kit/display/status/status-indicator/status-indicator.module.css?second';
import mainFormField from '#src/kit/forms/field/form-field.module.css';
import secondFormField from '#src/kit/forms/field/form-field.module.css?second';
import mainAbstractSwitch from '#src/kit/forms/switches/abstract-switch.module.css';
import secondAbstractSwitch from '#src/kit/forms/switches/abstract-switch.module.css?second';
import mainCheckboxIcon from '#src/kit/forms/switches/checkbox/checkbox-icon.module.css';
import secondCheckboxIcon from '#src/kit/forms/switches/checkbox/checkbox-icon.module.css?second';
import mainRadioButton from '#src/kit/forms/switches/radio-group/radio-button.module.css';
import secondRadioButton from '#src/kit/forms/switches/radio-group/radio-button.module.css?second';
import mainGrid from '#src/kit/layout/grid/grid.module.css';
import secondGrid from '#src/kit/layout/grid/grid.module.css?second';
import mainSelectionControl from '../../selection/selection-control.module.css';
import secondSelectionControl from '../../selection/selection-control.module.css?second';
import mainEditing from '../../table/editing/editing.module.css';
import secondEditing from '../../table/editing/editing.module.css?second';
import mainHeaderCell from '../../table/head/header-cell.module.css';
import secondHeaderCell from '../../table/head/header-cell.module.css?second';
import mainBodyCell from '../../table/rows/body-cell.module.css';
import secondBodyCell from '../../table/rows/body-cell.module.css?second';
import mainSticky from '../../table/sticky/sticky.module.css';
import secondSticky from '../../table/sticky/sticky.module.css?second';
import mainTable from '../../table/table.module.css';
import secondTable from '../../table/table.module.css?second';
import mainColumnResizer from '../../table/widths/column-resizer.module.css';
import secondColumnResizer from '../../table/widths/column-resizer.module.css?second';
import mainToolsHeader from '../../tools-header/tools-header.module.css';
import secondToolsHeader from '../../tools-header/tools-header.module.css?second';

/** Every sheet that the second build draws with, a second time under class names of its own. */
export const secondSheets = new Map([
  [mainScreenReaderText, secondScreenReaderText],
  [mainButton, secondButton],
  [mainIcon, secondIcon],
  [mainContainer, secondContainer],
  [mainSpinner, secondSpinner],
  [mainStatusIndicator, secondStatusIndicator],
  [mainFormField, secondFormField],
  [mainAbstractSwitch, secondAbstractSwitch],
  [mainCheckboxIcon, secondCheckboxIcon],
  [mainRadioButton, secondRadioButton],
  [mainGrid, secondGrid],
  [mainSelectionControl, secondSelectionControl],
  [mainToolsHeader, secondToolsHeader],
  [mainTable, secondTable],
  [mainHeaderCell, secondHeaderCell],
  [mainBodyCell, secondBodyCell],
  [mainEditing, secondEditing],
  [mainSticky, secondSticky],
  [mainColumnResizer, secondColumnResizer],
]);

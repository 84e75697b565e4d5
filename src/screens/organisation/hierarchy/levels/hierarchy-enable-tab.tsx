/*
 * Lists the levels of the project in a table, with a switch on each row and a button that renames
 * the selected one. The rows are derived from the project in the store on each render, so a change
 * appears once the store has it. Switching on is sent at once, whereas switching off first goes
 * through a dialog. Selecting a row and switching one off are kept apart, since either can concern
 * a different level.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useAccessRight } from '#src/access/use-access-right';
import { useFeatureFlags } from '#src/access/use-feature-flags';
import {
  equipmentLevelByKey,
  type HierarchyLevel,
  type HierarchyLevelRow,
  hierarchyLevelDescriptionKeys,
  locationLevelByKey,
  toLevelRows,
} from '#src/model/hierarchy-levels';
import { modalDefinitions } from '#src/routing/modal-definitions';
import { showSuccess } from '#src/store/flash-messages';
import { useAppSelector } from '#src/store/store';
import { AppButton } from '#src/widgets/buttons/app-button';
import { useDropFragment } from '#src/widgets/dialogs/use-drop-fragment';
import { useHashModal } from '#src/widgets/dialogs/use-hash-modal';
import { AppTable } from '#src/widgets/tables/app-table';
import type { AppColumnDefinition } from '#src/widgets/tables/responsive-table';
import { sortableColumn } from '#src/widgets/tables/sortable-column';
import { TableTitle } from '#src/widgets/tables/table-title';
import { changeLevel } from './change-level';
import { isSwitchLocked, levelName } from './level-rules';
import { ToggleSwitch } from './toggle-switch';

/** Which levels the project uses, and what it calls them. */
export function HierarchyEnableTab() {
  const { t } = useTranslation();
  const mayRename = useAccessRight('WRITE', 'SITE');
  // Without the flag the equipment levels are left out of the table, though a change still sends
  // them along.
  const showsEquipment = useFeatureFlags().isFeatureFlagEnabled('assetManagement6');
  const project = useAppSelector((state) => state.project);
  const locationHierarchy = project?.LocationHierarchyConfiguration;
  const rows = [
    ...toLevelRows(locationHierarchy, locationLevelByKey),
    ...(showsEquipment ? toLevelRows(project?.EquipmentHierarchyConfiguration, equipmentLevelByKey) : []),
  ];

  const [selectedLevel, setSelectedLevel] = useState<HierarchyLevel>();
  // Only the number of the level is kept and the row is looked up anew, so the rename dialog gets
  // the current name even after a refresh.
  const selected = rows.find(({ Level }) => Level === selectedLevel);
  // The row whose switch was last used to turn it off, which need not be the selected one.
  const [pending, setPending] = useState<HierarchyLevelRow>();
  const rename = useHashModal({ modalDefinition: modalDefinitions.editLevel, props: { level: selected } });
  const disable = useHashModal({
    modalDefinition: modalDefinitions.toggleLevel,
    props: { level: pending, disableLevel },
  });
  // The address may name a dialog before any row was chosen, for instance after a reload. The
  // fragment is then dropped, as the dialog would have no level to work on.
  useDropFragment(Boolean((rename.modal && !selected) || (disable.modal && !pending)));

  function toggle(row: HierarchyLevelRow) {
    // A failure has already been reported by changeLevel, so the result isn't needed.
    if (!row.Enabled) return void changeLevel(row.Level, { Enabled: true });
    // Set before the dialog is opened, which would otherwise have no level and be dropped again.
    setPending(row);
    disable.showModal();
  }
  async function disableLevel(row: HierarchyLevelRow) {
    // False also covers the case that another change has made this the last level meanwhile.
    const isDone = await changeLevel(row.Level, { Enabled: false });
    if (isDone) void showSuccess('hierarchy.modals.toggle.success', { level: levelName(t, row) });
  }

  type Column = AppColumnDefinition<HierarchyLevelRow>;
  // Gives the columns a common sortable base and replaces the cell with one that draws the whole
  // row.
  const column = (id: string, headerKey: string, cell: Column['cell']): Column => ({
    ...sortableColumn(id, t(headerKey), t),
    cell,
  });
  const columns = [
    column('hierarchyLevel', 'hierarchy.hierarchy_level', (row) => levelName(t, row)),
    column('description', 'common.description', ({ Level }) => t(hierarchyLevelDescriptionKeys[Level])),
    column('status', 'common.status', (row) => (
      <ToggleSwitch
        checked={row.Enabled}
        disabled={isSwitchLocked(row, locationHierarchy)}
        iconName="check"
        ariaLabel={levelName(t, row)}
        dataCy={`${row.Name}-toggle`}
        onChange={() => toggle(row)}
      />
    )),
  ];

  const title = t('hierarchy.enable.table_title');
  return (
    <>
      <AppTable
        header={
          <TableTitle title={title}>
            {mayRename && (
              <AppButton data-cy="rename-level" disabled={!selected} onClick={rename.showModal}>
                {t('hierarchy.enable.rename')}
              </AppButton>
            )}
          </TableTitle>
        }
        items={rows}
        columnDefinitions={columns}
        // Two levels may be given the same name.
        trackBy="Level"
        selectionType="single"
        hasSelection
        selectedItems={selected ? [selected] : []}
        setSelectedItems={([row]) => setSelectedLevel(row?.Level)}
        ariaLabels={{
          tableLabel: title,
          // The plain name, without the number, is what a screen reader hears for the radio
          // button.
          itemSelectionLabel: (_, { Name }) => Name,
        }}
      />
      {rename.modal}
      {disable.modal}
    </>
  );
}

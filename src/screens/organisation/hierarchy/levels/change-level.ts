import {
  equipmentLevelByKey,
  type HierarchyLevel,
  type HierarchyLevelSetting,
  locationLevelByKey,
  toLevelRows,
} from '#src/model/hierarchy-levels';
import { beginSequence, type SendNext } from '#src/service/request-handle';
import { getProjectRequest, updateProjectRequest } from '#src/service/requests/project';
import { showError } from '#src/store/flash-messages';
import { getStore } from '#src/store/store';
import { applyLevelChange, isSwitchLocked } from './level-rules';

let lastChange: Promise<unknown> = Promise.resolve();

/**
 * Tells whether the change was made; the user has heard of a failure. The service takes all levels at once, so a
 * change waits for the one before it, which it would otherwise undo.
 */
export function changeLevel(
  level: HierarchyLevel,
  change: Partial<HierarchyLevelSetting>,
  sendNext = beginSequence(),
): Promise<boolean> {
  const result = lastChange.then(() => send(level, change, sendNext)).catch(() => false);
  lastChange = result;
  return result;
}

async function send(
  level: HierarchyLevel,
  change: Partial<HierarchyLevelSetting>,
  sendNext: SendNext,
): Promise<boolean> {
  // What the program knows of the levels may be an hour old, and would undo what others have changed since.
  await sendNext(getProjectRequest());
  const { project, userConfig } = (await getStore()).getState();
  if (!project || !userConfig.projectName) return false;
  const {
    LocationHierarchyConfiguration: locationHierarchy,
    EquipmentHierarchyConfiguration: equipmentHierarchy,
  } = project;
  const stored = [
    ...toLevelRows(locationHierarchy, locationLevelByKey),
    ...toLevelRows(equipmentHierarchy, equipmentLevelByKey),
  ].find(({ Level }) => Level === level);
  if (!stored) return false;
  if (change.Enabled === false && isSwitchLocked(stored, locationHierarchy)) {
    void showError('hierarchy.enable.last_level');
    return false;
  }

  const { LocationConfig, EquipmentConfig } = applyLevelChange({
    levelToUpdate: { ...stored, ...change },
    locationHierarchy,
    equipmentHierarchy,
  });
  await sendNext(
    updateProjectRequest({
      ProjectId: userConfig.projectName,
      LocationHierarchyConfiguration: LocationConfig,
      EquipmentHierarchyConfiguration: EquipmentConfig,
    }),
  );
  return true;
}

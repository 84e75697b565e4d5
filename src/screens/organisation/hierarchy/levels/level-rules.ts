/*
 * Holds the rules for changing a level, shared by the table and by the sending of a change. They
 * only compute from what they are given, so the same check can run on the levels on screen and
 * again on fresh ones.
 */
import type { TFunction } from 'i18next';
import {
  type EquipmentHierarchyConfiguration,
  enabledLevelsBelow,
  equipmentLevelByKey,
  HierarchyLevel,
  type HierarchyLevelRow,
  type LocationHierarchyConfiguration,
  locationLevelByKey,
  untoggleableHierarchyLevels,
} from '#src/model/hierarchy-levels';

interface LevelChange {
  levelToUpdate: HierarchyLevelRow;
  locationHierarchy: LocationHierarchyConfiguration;
  equipmentHierarchy: EquipmentHierarchyConfiguration;
}

/** Copies of both configurations, with the entry of one level replaced. */
export function applyLevelChange({ levelToUpdate, locationHierarchy, equipmentHierarchy }: LevelChange) {
  const { Level, Enabled, Name } = levelToUpdate;
  function entryIn(levelByKey: typeof locationLevelByKey) {
    // Looked up by number, since equipment counts its own keys: Subunit is Level2 there. A level
    // missing from a map adds nothing, and that configuration is copied unchanged.
    const key = Object.keys(levelByKey).find((known) => levelByKey[known] === Level);
    return key ? { [key]: { Enabled, Name } } : {};
  }
  return {
    LocationConfig: { ...locationHierarchy, ...entryIn(locationLevelByKey) },
    EquipmentConfig: { ...equipmentHierarchy, ...entryIn(equipmentLevelByKey) },
  };
}

/** A project always keeps one level for its locations. */
export function isSwitchLocked(
  { Level, Enabled }: HierarchyLevelRow,
  locationHierarchy: LocationHierarchyConfiguration | undefined,
): boolean {
  if (Level >= HierarchyLevel.EQUIPMENT_UNIT) return untoggleableHierarchyLevels.includes(Level);
  // With only Site on, Site is locked; once Section is on too, both are free. A level that is off
  // is never locked.
  return Enabled && enabledLevelsBelow(HierarchyLevel.PROJECT_ROOT, locationHierarchy).length === 1;
}

export function levelName(t: TFunction, { Level, Name }: HierarchyLevelRow) {
  return t('hierarchy.level_name', { level: Level, name: Name });
}

import { lookupTable } from '#src/shared/lookup-table';

export const HierarchyLevel = {
  PROJECT_ROOT: 0,
  INDUSTRY: 1,
  BUSINESS_CATEGORY: 2,
  INSTALLATION: 3,
  SITE: 4,
  SECTION: 5,
  EQUIPMENT_UNIT: 6,
  SUBUNIT: 7,
  COMPONENT: 8,
  PART: 9,
} as const;
export type HierarchyLevel = (typeof HierarchyLevel)[keyof typeof HierarchyLevel];

export const hierarchyLevelDescriptionKeys: Record<HierarchyLevel, string> = {
  [HierarchyLevel.PROJECT_ROOT]: '',
  [HierarchyLevel.INDUSTRY]: 'hierarchy.level_descriptions.industry',
  [HierarchyLevel.BUSINESS_CATEGORY]: 'hierarchy.level_descriptions.business_category',
  [HierarchyLevel.INSTALLATION]: 'hierarchy.level_descriptions.installation',
  [HierarchyLevel.SITE]: 'hierarchy.level_descriptions.site',
  [HierarchyLevel.SECTION]: 'hierarchy.level_descriptions.section',
  [HierarchyLevel.EQUIPMENT_UNIT]: 'hierarchy.level_descriptions.equipment_unit',
  [HierarchyLevel.SUBUNIT]: 'hierarchy.level_descriptions.subunit',
  [HierarchyLevel.COMPONENT]: 'hierarchy.level_descriptions.component',
  [HierarchyLevel.PART]: 'hierarchy.level_descriptions.part',
};

export interface HierarchyLevelSetting {
  Enabled: boolean;
  Name: string;
}

/** Levels 1 to 5 of the hierarchy, under "Level1" to "Level5". */
export type LocationHierarchyConfiguration = Record<`Level${1 | 2 | 3 | 4 | 5}`, HierarchyLevelSetting>;
/** Levels 6 to 9 of the hierarchy, under "Level1" to "Level4". */
export type EquipmentHierarchyConfiguration = Record<`Level${1 | 2 | 3 | 4}`, HierarchyLevelSetting>;

type LevelByKey = Partial<Record<string, HierarchyLevel>>;

export const locationLevelByKey: LevelByKey = lookupTable({
  Level1: 1,
  Level2: 2,
  Level3: 3,
  Level4: 4,
  Level5: 5,
});
export const equipmentLevelByKey: LevelByKey = lookupTable({ Level1: 6, Level2: 7, Level3: 8, Level4: 9 });

export interface HierarchyLevelRow extends HierarchyLevelSetting {
  Level: HierarchyLevel;
}

/** The entries of a configuration in its own order, without those that are empty or unknown. */
export function toLevelRows(
  configuration: Partial<Record<string, HierarchyLevelSetting>> | undefined,
  levelByKey: LevelByKey,
): HierarchyLevelRow[] {
  return Object.entries(configuration ?? {}).flatMap(([key, setting]) => {
    const Level = levelByKey[key];
    return setting && Level ? { Level, Enabled: setting.Enabled, Name: setting.Name } : [];
  });
}

/** The levels on which a location may be added below one of the given level. */
export function enabledLevelsBelow(
  level: HierarchyLevel,
  configuration: LocationHierarchyConfiguration | undefined,
): HierarchyLevelRow[] {
  return toLevelRows(configuration, locationLevelByKey).filter(
    ({ Level, Enabled }) => Enabled && Level > level,
  );
}

export const defaultLocationHierarchyConfiguration: LocationHierarchyConfiguration = {
  Level1: { Enabled: false, Name: 'Industry' },
  Level2: { Enabled: false, Name: 'Business category' },
  Level3: { Enabled: false, Name: 'Installation' },
  Level4: { Enabled: true, Name: 'Site' },
  Level5: { Enabled: false, Name: 'Section' },
};

export const defaultEquipmentHierarchyConfiguration: EquipmentHierarchyConfiguration = {
  Level1: { Enabled: true, Name: 'Equipment unit' },
  Level2: { Enabled: false, Name: 'Subunit' },
  Level3: { Enabled: false, Name: 'Component' },
  Level4: { Enabled: false, Name: 'Part' },
};

/** Levels whose switch on the hierarchy screen is always disabled. */
export const untoggleableHierarchyLevels: readonly HierarchyLevel[] = [HierarchyLevel.EQUIPMENT_UNIT];

/** The most steps that a walk through the location tree takes, up or down: a damaged tree may hold a loop. */
export const maxAncestorDepth = 10;

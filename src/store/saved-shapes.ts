/*
 * Describes, slice by slice, the form that saved data must have to be taken back into the state.
 * The constants at the top are building blocks for the table below. Shapes are plain functions of
 * a value, so one can be applied to the result of another or stand in for one that found nothing.
 */
import { recordWith } from '#src/model/record-shapes';
import { flag, listOf, mapOf, number, oneOf, recordOf, type Shape, text } from '#src/shared/shapes';

const location = recordWith('Id', 'ParentId', 'HierarchyLevel', 'DisplayName');
/**
 * Serves both the device's own config and the one inside each saved project. It asks for texts,
 * whatever their keys.
 */
const userConfig = mapOf(text);
const rangeUnit = oneOf('second', 'minute', 'hour', 'day', 'week', 'month', 'year');
const relativeRange = recordOf({ type: oneOf('relative'), amount: number, unit: rangeUnit }, [
  'type',
  'amount',
  'unit',
]);
const absoluteRange = recordOf({ type: oneOf('absolute'), startDate: text, endDate: text }, [
  'type',
  'startDate',
  'endDate',
]);
/**
 * The role rules read both fields without a check: mayHideRole takes the length of the names, and
 * roleAt looks straight into the policies. A saved user without them would make these throw.
 */
const rolesOfUser = recordOf(
  { QuesselRoleNames: listOf(text), PoliciesByLocationId: mapOf(recordWith('QuesselRoleName')) },
  ['QuesselRoleNames', 'PoliciesByLocationId'],
);

/** What a saved slice must look like. It may come from another version: what can't be used costs only itself. */
export const savedShapes = {
  identity: recordOf({ sessionToken: text, user: recordWith() }),
  locations: recordOf({
    locationsById: mapOf(location),
    locationChildren: mapOf(listOf(location)),
    currentLocationId: text,
  }),
  userConfig,
  userSettings: recordOf({
    language: text,
    temperatureUnit: oneOf('celsius', 'fahrenheit'),
    lengthUnit: oneOf('mm', 'inch'),
    measurementsChartZoomLevel: mapOf(number),
    // At most one form can fit, since the type is 'relative' in one and 'absolute' in the other.
    // The order of the two therefore doesn't matter.
    measurementsRange: (range) => relativeRange(range) ?? absoluteRange(range),
    gettingStartedState: text,
  }),
  projectConfig: recordOf({ projectStyle: recordOf({ id: text }), switchToSystemBrowser: flag }),
  projects: listOf(
    recordOf({ Account: text, Name: text, UserConfig: userConfig, LastAccessed: number }, [
      'Name',
      'UserConfig',
    ]),
  ),
  view: recordOf({ viewport: text, width: number, height: number, mobile: flag, orientation: text }),
  featureFlags: recordOf({ flagMap: mapOf(listOf(text)) }),

  accessRights: mapOf(mapOf(text)),
  assetClasses: listOf(recordWith()),
  assetClassAssociations: mapOf(listOf(recordWith())),
  notifications: recordOf({ notifications: listOf(recordWith('Id')) }),
  policies: mapOf(listOf(recordWith('Id', 'LocationId', 'QuesselRoleName', 'User'))),
  users: mapOf((user) => rolesOfUser(recordWith('Id')(user))),
  project: recordWith('Id', 'LocationHierarchyConfiguration', 'EquipmentHierarchyConfiguration'),
  roles: listOf(recordWith('Name')),
} satisfies Record<string, Shape>;

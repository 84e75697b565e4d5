/*
 * Runs short series of actions through the root reducer and compares what the lists then hold with
 * an expected value. Each row of the table gives a name, the actions, a function that reads a part
 * of the state, and the value that it must yield. Small builders make the records, and readers
 * turn the lists into short strings or ids, so that a row shows content and order at once. Every
 * row begins with a fresh initial state, so the rows can stand in any order.
 */
import { expect, it } from 'vitest';
import type { UserConfig } from '#src/model/project-identity';
import type { NotificationRecord, PolicyRecord } from '#src/model/records';
import { type RootState, rootReducer } from '../root-reducer';
import { addAssetClass, addAssetClasses, setAssetClasses, updateAssetClass } from './asset-classes';
import { addFlags, setFlags } from './feature-flags';
import { addGateways, deleteGateway, setGateways, updateGateway } from './gateways';
import { setNotifications, updateNotification } from './notifications';
import { addPolicies, addPolicy, deletePolicy, setPolicies, updatePolicy } from './policies';
import { addProject, removeProject, updateProject } from './projects';
import { setRoles } from './roles';
import { addSensor, removeSensor, setSensors, updateSensor } from './sensors';

/**
 * The description is shown in place of the id, so a row can tell a replaced sensor from the one
 * before: `p: s1 new` instead of `p: s1 s2`.
 */
const sensor = (PhysicalId: string, PositionId: string, Description?: string) => ({
  PhysicalId,
  PositionId,
  Description,
});
const gateway = (PhysicalId: string, LocationId: string, DisplayName?: string) => ({
  PhysicalId,
  LocationId,
  DisplayName,
});
/**
 * The id joins location, role and name, as a change of role must do too: `hall/viewer/ann` becomes
 * `hall/reliability-manager/ann`.
 */
const policy = (name: string, LocationId = 'hall'): PolicyRecord => ({
  Id: `${LocationId}/viewer/${name}`,
  User: { Name: name },
  QuesselRoleName: 'viewer',
  LocationId,
});
/**
 * The configurations differ in `projectId` alone, so that is what must tell the projects apart,
 * whatever their names are.
 */
const project = (projectId: string, Name: string) => ({
  Name,
  UserConfig: { kelvraAccountId: '1', projectName: 'm', projectId, region: 'r', stage: 'mock' } as UserConfig,
});
/**
 * `Timestamp` and `PositionId` stay undefined in all of these, so two notifications with the same
 * `Id` count as the same one.
 */
const notification = (Id: string, Type: NotificationRecord['Type'], Seen = 0): NotificationRecord => ({
  Id,
  Type,
  Seen,
});

/**
 * Two positions in one payload and no `PositionId` beside it: the reducer has to group the sensors
 * itself, into `p` and `q`.
 */
const twoSensors = setSensors({ sensors: [sensor('s1', 'p'), sensor('s2', 'p'), sensor('s3', 'q')] });
const twoGateways = setGateways({
  LocationId: 'hall',
  gateways: [gateway('g1', 'hall'), gateway('g2', 'hall')],
});
const twoPolicies = setPolicies({ locationId: 'hall', policies: [policy('ann'), policy('bob')] });
/**
 * Has the id of ann's policy, so only the undefined `User` can be the reason why it is dropped.
 */
const withoutUser = { ...policy('ann'), User: undefined };

/**
 * The action type is taken from the reducer's own second parameter, so the rows follow when a
 * slice changes its payloads.
 */
type Case = [
  name: string,
  actions: Parameters<typeof rootReducer>[1][],
  read: (state: RootState) => unknown,
  expected: unknown,
];

/**
 * Writes each list as its key and its entries, such as `hall: g1 g2`. An emptied list still shows
 * as `p: `, which tells it from a list that isn't there.
 */
const idsOf = (lists: Record<string, { PhysicalId: string; DisplayName?: string; Description?: string }[]>) =>
  Object.entries(lists).map(
    ([key, list]) =>
      `${key}: ${list.map((entry) => entry.DisplayName ?? entry.Description ?? entry.PhysicalId).join(' ')}`,
  );
const sensorsOf = ({ sensors }: RootState) => idsOf(sensors);
const gatewaysOf = ({ gateways }: RootState) => idsOf(gateways);
/**
 * Puts each key before the ids of its list, so a row checks under which location the policies
 * stand as well as their order.
 */
const policiesOf = ({ policies }: RootState) =>
  Object.entries(policies).flatMap(([key, list]) => [key, ...list.map(({ Id }) => Id)]);
/**
 * The names show both the order and the update: Mill, Quarry and Mine are each put in front, Mill
 * is renamed and Quarry removed, which leaves `Mine Paper mill`.
 */
const projectsOf = ({ projects }: RootState) => projects.map(({ Name }) => Name).join(' ');

// Several rows end with an action that must change nothing, such as an update of `s2` at the
// position `x`, which has no list, or of the unknown gateway `g3`. An update that added its record
// would show up there as an extra entry or key.
it.each<Case>([
  ['sensors go to their own positions', [twoSensors], sensorsOf, ['p: s1 s2', 'q: s3']],
  [
    'sensors replace only the lists that they name',
    [twoSensors, setSensors({ sensors: [sensor('s4', 'q')] }), setSensors({ PositionId: 'p', sensors: [] })],
    sensorsOf,
    ['p: ', 'q: s4'],
  ],
  [
    'a sensor is added once, in front',
    [twoSensors, addSensor(sensor('s2', 'p', 'new'))],
    sensorsOf,
    ['p: new s1', 'q: s3'],
  ],
  [
    'a sensor is updated where it is known',
    [twoSensors, updateSensor(sensor('s2', 'p', 'new')), updateSensor(sensor('s2', 'x'))],
    sensorsOf,
    ['p: s1 new', 'q: s3'],
  ],
  ['a sensor is removed', [twoSensors, removeSensor({ PhysicalId: 's1' })], sensorsOf, ['p: s2', 'q: s3']],
  [
    'a further page of gateways is added, each gateway once',
    [
      twoGateways,
      addGateways({ LocationId: 'hall', gateways: [gateway('g2', 'hall'), gateway('g3', 'hall')] }),
    ],
    gatewaysOf,
    ['hall: g1 g2 g3'],
  ],
  [
    'a gateway is updated where it is known, also in the list of a location above its own',
    [twoGateways, updateGateway(gateway('g1', 'bay', 'new')), updateGateway(gateway('g3', 'yard'))],
    gatewaysOf,
    ['hall: new g2'],
  ],
  ['a gateway is removed', [twoGateways, deleteGateway('g1')], gatewaysOf, ['hall: g2']],
  [
    'policies without a user are dropped',
    [setPolicies({ policies: [withoutUser, policy('bob')] }), addPolicy({ policy: withoutUser })],
    policiesOf,
    ['@all', 'hall/viewer/bob'],
  ],
  [
    'a policy changes its role and with it its id',
    [twoPolicies, updatePolicy({ policy: policy('ann'), QuesselRoleName: 'reliability-manager' })],
    policiesOf,
    ['hall', 'hall/reliability-manager/ann', 'hall/viewer/bob'],
  ],
  [
    'policies come and go, each once',
    [
      twoPolicies,
      deletePolicy({ policy: policy('ann') }),
      addPolicy({ policy: policy('cat') }),
      addPolicy({ policy: policy('cat') }),
      addPolicies({ locationId: 'hall', policies: [policy('cat'), policy('dan')] }),
    ],
    policiesOf,
    ['hall', 'hall/viewer/cat', 'hall/viewer/bob', 'hall/viewer/dan'],
  ],
  [
    'every page of asset classes is kept, each class once',
    [
      setAssetClasses([{ AssetClassId: '1' }]),
      addAssetClasses([{ AssetClassId: '2' }]),
      addAssetClass({ AssetClassId: '2' }),
      updateAssetClass({ AssetClassId: '1', AssetClassName: 'Fans' }),
      updateAssetClass({ AssetClassId: '3' }),
    ],
    ({ assetClasses }) => assetClasses,
    [{ AssetClassId: '1', AssetClassName: 'Fans' }, { AssetClassId: '2' }],
  ],
  [
    'only warnings and alarms are listed',
    [
      setNotifications([
        notification('1', 'OFFLINE'),
        notification('2', 'ALARM'),
        notification('3', 'WARNING'),
      ]),
      updateNotification(notification('2', 'ALARM', 1)),
    ],
    ({ notifications }) => notifications.notifications.map(({ Id, Seen }) => `${Id} ${Seen}`),
    ['2 1', '3 0'],
  ],
  [
    'roles are sorted by their privilege',
    [setRoles([{ Name: 'viewer' }, { Name: 'reliability-manager' }, { Name: 'maintenance-technician' }])],
    ({ roles }) => roles.map(({ Name }) => Name),
    ['reliability-manager', 'maintenance-technician', 'viewer'],
  ],
  [
    'flags add up',
    [
      addFlags({ accountId: '1', featureFlags: ['a', 'b'] }),
      addFlags({ accountId: '1', featureFlags: ['b', 'c'] }),
    ],
    ({ featureFlags }) => featureFlags.flagMap,
    { 1: ['a', 'b', 'c'] },
  ],
  [
    'flags are set for one account alone',
    [addFlags({ accountId: '1', featureFlags: ['a'] }), setFlags({ accountId: '2', featureFlags: ['b'] })],
    ({ featureFlags }) => featureFlags.flagMap,
    { 2: ['b'] },
  ],
  [
    'projects are told apart by what they sign in to',
    [
      addProject(project('1', 'Mill')),
      addProject(project('2', 'Quarry')),
      addProject(project('3', 'Mine')),
      updateProject(project('1', 'Paper mill')),
      removeProject(project('2', '')),
    ],
    projectsOf,
    'Mine Paper mill',
  ],
])('%s', (_, actions, read, expected) => {
  // Without a state the reducer yields the initial state of its slices. The actions then run from
  // left to right, each on the result of the one before.
  const state = actions.reduce<RootState>(rootReducer, rootReducer(undefined, { type: '' }));
  expect(read(state)).toEqual(expected);
});

/*
 * Computes reports on locations at the moment they are asked for; none are stored. The core is
 * reportOn, which counts the states of the assets and the connections of the gateways at one point
 * in time. The report on a single location adds its sublocations, its users and four weeks of
 * transitions, while the list calls reportOn once for each hour or day wanted. What belongs to a
 * location is decided by isBelow throughout, and countEach turns the collected values into
 * numbers.
 */
import { toLocationId } from '#src/model/identifiers';
import type { ServiceRequest } from '#src/model/wire-operations';
import type { LocationReport, LocationReportEntry } from '#src/model/wire-records';
import { lookupTable } from '#src/shared/lookup-table';
import { demand } from '../../common/service-error';
import { day, hour } from '../../common/times';
import { demandRights } from '../access';
import type { Operations } from '../operation';
import { transitionsOf } from '../plant/episodes';
import { conditionOfAsset, lineOf, type Plant } from '../plant/plant';

export const reportOperations = {
  GetLocationReport: {
    takes: { ProjectId: 'id', ReportSelector: 'record' },
    rights: { ASSET: 'READ' },
    refusal: 'ValidationException',
    answer({ ReportSelector }, { plant, person, now }) {
      const { LocationId } = ReportSelector.LatestByLocation;
      demandRights(plant, person.Name, LocationId);
      // Reports stand on full hours: at 10:42 UTC the latest one is that of 10:00.
      const lastHour = Math.floor(now / hour) * hour;
      const entry = reportOn(plant, LocationId, lastHour);
      demand(entry, 'There is no report on the location yet.', 'ResourceNotFoundException');
      // The time is taken out because the reply carries it beside the counts and not among them.
      const { ReportTimestamp, ...counts } = entry;
      const line = lineOf(plant, LocationId).map(({ Path }) => Path);
      // A role counts if it is held at the location, anywhere above it or anywhere below it.
      const roles = plant.roles.filter(
        ({ SitePath }) => line.includes(SitePath) || isBelow(plant, toLocationId(SitePath), LocationId),
      );
      // The location counts as below itself, so one is taken off the number of locations. The set
      // counts a person with several roles once. The history ends at the last midnight UTC, so it
      // leaves out the current day.
      return {
        ReportTimestamp,
        CurrentStateData: {
          ...counts,
          NumLocations: [...plant.locations.keys()].filter((id) => isBelow(plant, id, LocationId)).length - 1,
          NumUsers: new Set(roles.map(({ UserName }) => UserName)).size,
        },
        HistoricalAggregatedData: lastFourWeeks(plant, LocationId, Math.floor(now / day) * day),
      };
    },
  },
  ListLocationReports: {
    takes: { ProjectId: 'id', ReportCategory: 'id', ReportFilter: 'record' },
    rights: { ASSET: 'READ' },
    refusal: 'ValidationException',
    pages: { of: 'LocationReportEntries', usual: 50, most: 100 },
    answer({ ReportCategory, ReportFilter }, { plant, person, now }) {
      // Any category other than 'daily' is answered with hourly reports.
      const step = ReportCategory === 'daily' ? day : hour;
      const latest = Math.floor(now / step) * step;
      // Rights are asked for each location in turn, and a single refusal ends the whole request.
      const entries = listAsked(plant, ReportFilter).flatMap(({ locationId, count }) => {
        demandRights(plant, person.Name, locationId);
        // Index 0 is the latest full step and each further index goes one step back, so 60 daily
        // reports reach back 59 days from the latest.
        return Array.from({ length: count }, (_, index) =>
          reportOn(plant, locationId, latest - index * step),
        );
      });
      // Locations without assets give no report and drop out here.
      return { LocationReportEntries: entries.filter((entry) => entry !== undefined) };
    },
  },
} satisfies Partial<Operations>;

/** The locations that a filter asks for, each with the number of its reports, the newest first. */
function listAsked(plant: Plant, filter: ServiceRequest<'ListLocationReports'>['ReportFilter']) {
  if ('ByLocation' in filter) return [{ locationId: filter.ByLocation.LocationId, count: 60 }];
  const { ParentLocationId } = filter.ByParentLocation;
  // Only direct children are taken, unlike the counting in reportOn, which goes down to any depth.
  const children = [...plant.locations].filter(([, { ParentId }]) => ParentId === ParentLocationId);
  return children.map(([locationId]) => ({ locationId, count: 1 }));
}

/** What a location held at a time; nothing while it has no assets. */
function reportOn(plant: Plant, locationId: string, time: number): LocationReportEntry | undefined {
  // The assets are those the plant has now, also for a time in the past. Only their states are
  // asked for at the given time.
  const assets = [...plant.assets.values()].filter(({ ParentId }) => isBelow(plant, ParentId, locationId));
  if (assets.length === 0) return undefined;
  const states = assets.map((asset) => conditionOfAsset(plant, asset, time).State);
  const gateways = [...plant.gateways.values()].filter(({ SitePath }) =>
    isBelow(plant, toLocationId(SitePath), locationId),
  );
  // A gateway without lostSince was never lost; infinity keeps it connected at any time. One lost
  // at exactly the time of the report is already disconnected.
  return {
    ReportTimestamp: time,
    LocationId: locationId,
    NumAssetsByAssetState: countEach(states),
    NumGatewaysByConnectivityState: countEach(
      gateways.map(({ lostSince = Number.POSITIVE_INFINITY }) =>
        lostSince <= time ? 'DISCONNECTED' : 'CONNECTED',
      ),
    ),
  };
}

function lastFourWeeks(
  plant: Plant,
  locationId: string,
  to: number,
): LocationReport['HistoricalAggregatedData'] {
  const from = to - 28 * day;
  // The type belongs to the position, so it is copied onto each transition before the lists are
  // flattened; the count of alarms by type needs it further down. The start of the range is
  // included and its end is not, so ranges that follow one another share no transition.
  const transitions = [...plant.positions.values()]
    .filter(({ AssetId }) => isBelow(plant, plant.assets.get(AssetId)?.ParentId ?? '', locationId))
    .flatMap(({ Type = 'OTHER', machine }) =>
      transitionsOf(machine.episodes).map((transition) => ({ ...transition, Type })),
    )
    .filter(({ Timestamp = 0 }) => Timestamp >= from && Timestamp < to);
  // The empty list makes flatMap drop transitions without a closure code. The same trick leaves
  // out missing states below.
  const closures = transitions.flatMap(({ ClosureCode }) => ClosureCode ?? []);
  return {
    FromTimestamp: from,
    ToTimestamp: to,
    NumTransitionsByTarget: countEach(transitions.flatMap(({ NewState }) => NewState ?? [])),
    NumClosureCodesByFailureMode: countEach(closures.map(({ FailureMode }) => FailureMode)),
    NumClosureCodesByFailureCause: countEach(closures.map(({ FailureCause }) => FailureCause)),
    NumClosureCodesByActionTaken: countEach(closures.map(({ ActionTaken }) => ActionTaken)),
    NumAlarmTransitionsByAssetType: countEach(
      transitions.filter(({ NewState }) => NewState === 'ALARM').map(({ Type }) => Type),
    ),
  };
}

function isBelow(plant: Plant, locationId: string, topId: string): boolean {
  // The line starts with the location itself, so this also holds when both ids are the same.
  // Callers that want only what lies deeper must allow for that.
  return lineOf(plant, locationId).some(({ Path }) => toLocationId(Path) === topId);
}

/**
 * A key that doesn't occur is absent and not 0: two times 'ALARM' gives an ALARM of 2 and nothing
 * else.
 */
function countEach<Key extends string>(keys: readonly Key[]): Partial<Record<Key, number>> {
  const counts: Partial<Record<Key, number>> = lookupTable({});
  for (const key of keys) counts[key] = (counts[key] ?? 0) + 1;
  return counts;
}

/*
 * Serves the project's own record and its hierarchy settings, the rights of the person signed in,
 * the feature flags, and the intake of log events. Reading and updating the project end in the
 * same reply, which adds whether a recalled sensor model is installed.
 */
import { toLocationId } from '#src/model/identifiers';
import type { ServiceReply } from '#src/model/wire-operations';
import { demand, known } from '../../common/service-error';
import { demandRights } from '../access';
import type { Operations } from '../operation';
import type { Plant } from '../plant/plant';
import { recalledModels } from './sensors';

// Who has signed in may read the project itself and send log events, even without a role.
export const projectOperations = {
  GetProject: {
    takes: {},
    rights: {},
    answer: (_, { plant }) => toProjectReply(plant),
  },
  UpdateProject: {
    takes: {
      ProjectId: 'id',
      LocationHierarchyConfiguration: 'record',
      EquipmentHierarchyConfiguration: 'record',
    },
    rights: { PROJECT: 'WRITE' },
    isForAll: true,
    refusal: 'ValidationException',
    answer({ LocationHierarchyConfiguration, EquipmentHierarchyConfiguration }, { plant }) {
      // The shared project record is changed in place, so the next request to create a location
      // already sees the new levels. Each configuration is replaced as a whole and not merged with
      // the old one.
      Object.assign(plant.project, { LocationHierarchyConfiguration, EquipmentHierarchyConfiguration });
      return toProjectReply(plant);
    },
  },
  GetCurrentUser: {
    takes: { SitePath: 'path', IncludeUserDetails: 'flag?' },
    rights: {},
    answer({ SitePath, IncludeUserDetails }, { plant, person }) {
      const locationId = toLocationId(SitePath);
      // This comes before the question of rights, so an unknown site is reported as not found and
      // not as forbidden.
      known(plant.locations.get(locationId), SitePath, 'ResourceNotFoundException');
      // No rights are declared for this operation, so the check happens here: demandRights
      // supplies the rights for the reply and refuses the request if there are none.
      return {
        AccessRights: demandRights(plant, person.Name, locationId),
        User: IncludeUserDetails ? person : undefined,
      };
    },
  },
  ListFeatureFlags: {
    takes: { ProjectId: 'id' },
    rights: {},
    refusal: 'ValidationException',
    pages: { of: 'FeatureFlags', usual: 50, most: 100 },
    answer: (_, { plant }) => ({ FeatureFlags: plant.featureFlags }),
  },
  BatchCreateLogEvent: {
    takes: { Context: 'record', LogEventList: 'list' },
    rights: {},
    answer({ LogEventList }) {
      // The first faulty event refuses the whole batch. Events are checked but not kept.
      for (const { EventId, Timestamp, EventType, EventPayload } of LogEventList) {
        // An empty text or a time of 0 counts as missing.
        demand(EventId && Timestamp && EventType, 'A log event must have an id, a time and a type.');
        demand(typeof EventPayload === 'string', 'The payload of a log event must be a text.');
      }
      return {};
    },
  },
} satisfies Partial<Operations>;

function toProjectReply({ project, sensors }: Plant): ServiceReply<'GetProject'> {
  // A sensor without properties gives undefined here. The set of recalled models accepts that as a
  // question and answers no.
  const models = [...sensors.values()].map(({ Properties }) => Properties?.deviceType);
  return { Project: project, HasRecallEvent: models.some((model) => recalledModels.has(model)) };
}

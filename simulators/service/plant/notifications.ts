/*
 * Turns the plant's past into messages for its users: warnings and alarms from the positions'
 * episodes, and offline notices from lost gateways. The figures in an alert are not stored with
 * the episode but measured again for the moment of the transition, so they equal what measure
 * gives for that time.
 */
import type { AssetStateTransition, Notification } from '#src/model/wire-records';
import { day } from '../../common/times';
import { transitionsOf } from './episodes';
import type { InstalledGateway } from './gateways';
import { measure } from './measurements';
import type { PlantAsset, Position } from './plant';
import { uuidOf } from './steady-random';

/** The list has no pages, and nobody lets it grow to thousands without clearing it. */
const mostNotifications = 200;

/** What the service told the plant's users in the last weeks, the oldest first. */
export function createNotifications(
  assets: ReadonlyMap<string, PlantAsset>,
  positions: Iterable<Position>,
  gateways: Iterable<InstalledGateway>,
  now: number,
): Notification[] {
  // transitionsOf also yields NEEDS_MAINTENANCE and HEALTHY, which raise no alert.
  const alerts = [...positions].flatMap((position) =>
    transitionsOf(position.machine.episodes)
      .filter(({ NewState }) => NewState === 'ALARM' || NewState === 'WARNING')
      .map((transition) => toAlert(assets, position, transition)),
  );
  const losses = [...gateways].flatMap(({ SitePath, PhysicalId, DisplayName, lostSince }) =>
    lostSince
      ? {
          SitePath,
          GatewayId: PhysicalId,
          Timestamp: lostSince,
          Type: 'OFFLINE' as const,
          Arguments: { assetDisplayName: DisplayName },
        }
      : [],
  );
  // Sorting must come before the cut, because slice keeps the end of the list and so drops the
  // oldest. The Uuid is made before Seen is added, so it does not change when a notification
  // passes the age of three days.
  return [...alerts, ...losses]
    .filter(({ Timestamp }) => Timestamp > now - 60 * day)
    .sort((a, b) => a.Timestamp - b.Timestamp)
    .slice(-mostNotifications)
    .map((notification) => ({
      ...notification,
      Uuid: uuidOf(JSON.stringify(notification)),
      Seen: notification.Timestamp < now - 3 * day ? 1 : 0,
    }));
}

/** What the service tells about a position that has come into warning or alarm. */
export function toAlert(
  assets: ReadonlyMap<string, PlantAsset>,
  { SitePath, AssetPath, AssetId, DisplayName, machine }: Position,
  { NewState, Timestamp = 0, InferenceStateReason }: AssetStateTransition,
) {
  // For a bearing fault the severity is exactly 1 at warningAt, so with no other episode under way
  // the strongest axis sits at the warning threshold, apart from the jitter.
  const { isoRmsVelocity, rmsVelocity, temperature } = measure(machine, Timestamp);
  const models = InferenceStateReason?.ModelStateList ?? [];
  return {
    SitePath,
    AssetPath,
    Timestamp,
    Type: NewState === 'ALARM' ? 'ALARM' : 'WARNING',
    Arguments: {
      assetDisplayName: `${assets.get(AssetId)?.DisplayName}, ${DisplayName}`,
      triggeringAlgorithms: models.map(({ ModelName }) => ModelName).join(','),
      isoRmsVelocity,
      rmsVelocity,
      temperature,
    },
  } satisfies Notification;
}

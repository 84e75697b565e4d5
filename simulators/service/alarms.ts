/*
 * Lets a test or a person change the condition of simulated machines from outside. A request names
 * a position by its path, which is looked up in the opened plants; the episodes of its machine are
 * then extended or closed in place. Raising an alarm also adds a notification to the plant,
 * derived from the episode just added.
 */
import type { Middleware } from '../common/http';
import { answerUnder, notFound } from '../common/http';
import { hour } from '../common/times';
import { transitionsOf } from './plant/episodes';
import { toAlert } from './plant/notifications';
import type { Plant } from './plant/plant';
import { uuidOf } from './plant/steady-random';

/**
 * Raises an alarm at a position and ends it again, in the named project or in every one that has been opened. By
 * itself the simulated service never does.
 */
export function createAlarms(plants: ReadonlyMap<string, { plant: Plant }>, now: () => number): Middleware {
  return answerUnder('/simulated/control/alarms', ({ method, body }) => {
    const { position: path, project } = JSON.parse(body.toString());
    const places = [...plants.values()]
      .filter(({ plant }) => !project || plant.project.Name === project)
      .flatMap(({ plant }) =>
        [...plant.positions.values()]
          .filter(({ AssetPath }) => AssetPath === path)
          .map((position) => ({ plant, position })),
      );
    // Answered before anything is changed. Without a project, the same path may match in several
    // plants, and all of them are then treated alike.
    if (places.length === 0) return notFound;
    for (const { plant, position } of places) {
      const { episodes } = position.machine;
      const time = now();
      // Ends the newest episode only; a machine without episodes stays as it is. Any method other
      // than DELETE raises an alarm.
      if (method === 'DELETE') Object.assign(episodes.at(-1) ?? {}, { resolvedAt: time });
      else {
        // The times keep their order: wear begins an hour ago, the warning comes just before the
        // alarm, and the alarm is now. The episode must be added first, because the alert below is
        // made from the last transition of the list.
        episodes.push({ wear: { fault: 'bearing', since: time - hour, warningAt: time - 1, alarmAt: time } });
        const alert = toAlert(plant.assets, position, transitionsOf(episodes).at(-1) ?? {});
        plant.notifications.push({ ...alert, Uuid: uuidOf(JSON.stringify(alert)), Seen: 0 });
      }
    }
    return {};
  });
}

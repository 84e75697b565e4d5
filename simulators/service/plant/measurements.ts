import type { AssetClassThresholds, FeatureValues } from '#src/model/wire-records';
import { day, type hour, minute } from '../../common/times';
import { type Episode, type Fault, severityAt } from './episodes';
import type { Duty } from './machine-kinds';
import { drift, noise } from './steady-random';

const year = 365 * day;

/** Since when a sensor measures how often. */
export interface Rhythm {
  since: number;
  every: typeof minute | typeof hour;
}

/** The times of a sensor's measurements, the oldest first. Some get lost on the way, now and then a whole day. */
export function measurementTimes(
  seed: number,
  rhythms: readonly Rhythm[],
  { from, to }: { from: number; to: number },
): number[] {
  const times: number[] = [];
  rhythms.forEach(({ since, every }, index) => {
    const end = Math.min(rhythms[index + 1]?.since ?? to + 1, to + 1);
    const first = Math.max(0, Math.ceil((from - since) / every));
    for (let time = since + first * every; time < end; time += every) {
      const isLost = noise(seed, time / minute) < 0.01 || noise(seed, Math.floor(time / day)) < 0.012;
      if (!isLost || time === since) times.push(time);
    }
  });
  return times;
}

/** The machine at a measuring point. */
export interface MeasuredMachine {
  seed: number;
  duty: Duty;
  /** The vibration that is too much for it. A class that a user gives it later changes nothing about that. */
  limits: Required<AssetClassThresholds>;
  episodes: Episode[];
}

interface FaultSigns {
  /** The part of the way to the next threshold that the vibration goes. */
  vibration: number;
  /** Degrees for each threshold. */
  heat: number;
  /** How much sharper the single shocks get. */
  shocks: number;
}

const faultSigns: Record<Fault, FaultSigns> = {
  bearing: { vibration: 1, heat: 4, shocks: 1.5 },
  imbalance: { vibration: 1, heat: 1, shocks: 0 },
  overheating: { vibration: 0.2, heat: 17, shocks: 0.2 },
};

/** What a sensor measures there at one moment, in m/s, m/s² and °C. */
export function measure({ seed, duty, limits, episodes }: MeasuredMachine, time: number): FeatureValues {
  const { WarningThreshold: warning, AlarmThreshold: alarm } = limits;
  const jitter = (channel: number, width: number) =>
    1 + (noise(seed + channel, time / minute) - 0.5) * 2 * width;
  const daylight = Math.cos(((time % day) / day - 0.6) * 2 * Math.PI);
  const summer = Math.cos(((time % year) / year - 0.55) * 2 * Math.PI);
  const ambient = 19 + 5 * summer + 1.5 * daylight + 3 * drift(seed, time / (4 * day));

  const troubles = episodes.map((episode) => ({
    severity: severityAt(episode, time),
    signs: faultSigns[episode.wear?.fault ?? 'bearing'],
  }));
  const sum = (sign: keyof FaultSigns) =>
    troubles.reduce((total, { severity, signs }) => total + severity * signs[sign], 0);

  // Wear only shows on a machine that runs.
  const isRunning = sum('vibration') > 0 || runsAt(seed, duty, time);
  const load = 0.85 + 0.1 * drift(seed + 1, time / (3 * day)) + 0.05 * daylight;
  const sound = warning * (0.3 + 0.25 * noise(seed, 0)) * load;
  const worn = levelOf(sum('vibration'), [sound, warning, alarm]);
  const strongest = isRunning ? worn * jitter(2, 0.05) : 0.00004 * jitter(2, 0.5);

  const weaker = [0.62 + 0.2 * noise(seed, 1), 0.4 + 0.2 * noise(seed, 2)] as const;
  const axes = [strongest, strongest * weaker[0] * jitter(3, 0.05), strongest * weaker[1] * jitter(4, 0.05)];
  const turned = Math.floor(noise(seed, 3) * 3);
  const [x = 0, y = 0, z = 0] = [...axes.slice(turned), ...axes.slice(0, turned)];

  const velocity = Math.hypot(x, y, z);
  const velocityCrest = 1.7 * jitter(5, 0.12) + 0.2 * sum('shocks');
  const acceleration = velocity * (500 + 300 * noise(seed, 4)) * (1 + 0.3 * sum('shocks')) * jitter(6, 0.06);
  const accelerationCrest = 3 * jitter(7, 0.12) + sum('shocks');
  const heat = isRunning ? (12 + 14 * noise(seed, 5)) * load + sum('heat') : 1;

  return {
    temperature: (ambient + heat * jitter(8, 0.03)).toFixed(2),
    rmsAcceleration: acceleration.toFixed(5),
    accelerationAbsMax: (acceleration * accelerationCrest).toFixed(5),
    accelerationCrest: accelerationCrest.toFixed(3),
    rmsVelocity: velocity.toFixed(7),
    velocityAbsMax: (velocity * velocityCrest).toFixed(7),
    velocityCrest: velocityCrest.toFixed(3),
    isoRmsVelocity: Math.max(x, y, z).toFixed(7),
    xAxisVelocityRms: x.toFixed(7),
    yAxisVelocityRms: y.toFixed(7),
    zAxisVelocityRms: z.toFixed(7),
  };
}

/** The vibration that belongs to a severity: between two thresholds it grows by the same share in each step. */
function levelOf(severity: number, [sound, warning, alarm]: [number, number, number]): number {
  return severity < 1 ? sound * (warning / sound) ** severity : warning * (alarm / warning) ** (severity - 1);
}

function runsAt(seed: number, duty: Duty, time: number): boolean {
  if (duty === 'inTurns') return noise(seed + 9, Math.floor(time / (5 * day))) > 0.25;
  const weekday = new Date(time).getUTCDay();
  return duty === 'always' || (weekday > 0 && weekday < 6);
}

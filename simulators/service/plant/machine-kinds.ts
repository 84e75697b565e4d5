/*
 * Tells for each kind of machine when it turns and where it is measured. createMachine makes a
 * position of each point and passes the class name to classMembers, so that name must be an ISO
 * class or match a custom class exactly for its thresholds to be found.
 */
import type { ComponentType } from '#src/model/enumerations';

/** When a machine turns: its charts show the standstills. */
export type Duty = 'always' | 'weekdays' | 'inTurns';

interface MachineKindDefinition {
  /**
   * Read by runsAt: weekdays are Monday to Friday in UTC, and inTurns is settled anew for each
   * block of five days.
   */
  duty: Duty;
  /** Name, type and class of each measuring point. */
  positions: [string, ComponentType, string][];
}

/**
 * Checked with satisfies instead of a type annotation, so the keys stay literal. Annotated as a
 * Record of strings, it would widen MachineKind to string.
 */
const definitions = {
  pump: {
    duty: 'inTurns',
    positions: [
      ['Motor', 'MOTOR', 'CLASS2'],
      ['Pump', 'PUMP', 'CLASS2'],
    ],
  },
  fan: {
    duty: 'always',
    positions: [
      ['Motor', 'MOTOR', 'CLASS1'],
      ['Fan bearing', 'FAN', 'CLASS2'],
    ],
  },
  compressor: {
    duty: 'always',
    positions: [
      ['Motor', 'MOTOR', 'CLASS2'],
      ['Compressor', 'COMPRESSOR', 'CLASS3'],
    ],
  },
  gearDrive: {
    duty: 'weekdays',
    positions: [
      ['Motor', 'MOTOR', 'CLASS2'],
      ['Gearbox', 'GEARBOX', 'CLASS3'],
      ['Roll bearing', 'BEARING', 'Press rolls'],
    ],
  },
  refiner: {
    duty: 'weekdays',
    positions: [
      ['Motor', 'MOTOR', 'CLASS3'],
      ['Gearbox', 'GEARBOX', 'Refiner gearboxes'],
    ],
  },
  centrifuge: {
    duty: 'weekdays',
    positions: [
      ['Drum bearing', 'BEARING', 'CLASS4'],
      ['Motor', 'MOTOR', 'CLASS2'],
    ],
  },
  lineDrive: {
    duty: 'always',
    positions: [
      ['Motor', 'MOTOR', 'CLASS2'],
      ['Cooling fan', 'FAN', 'CLASS1'],
      ['Gearbox', 'GEARBOX', 'CLASS3'],
      ['Drive-side bearing', 'BEARING', 'Press rolls'],
      ['Far-side bearing', 'BEARING', 'Press rolls'],
    ],
  },
  /** Not monitored yet. */
  bareMachine: { duty: 'weekdays', positions: [] },
} satisfies Record<string, MachineKindDefinition>;

export type MachineKind = keyof typeof definitions;
export const machineKinds: Record<MachineKind, MachineKindDefinition> = definitions;

/*
 * Sample machines for components that offer a choice: single options, a flat list, a grouped one
 * and a generator for lists of any length. The lists hold the exported options themselves, so a
 * sample can name one of them as its selection.
 */
import type { SelectOption, SelectOptions } from '#src/kit/forms/choosing/options/option-model';

export const pump: SelectOption = { value: 'pump', label: 'Cooling water pump' };
export const fan: SelectOption = { value: 'fan', label: 'Exhaust fan' };
export const gearbox: SelectOption = { value: 'gearbox', label: 'Conveyor gearbox' };
export const compressor: SelectOption = {
  value: 'compressor',
  label: 'Air compressor',
  description: 'Screw type, 75 kW',
  labelTag: 'Class II',
  tags: ['4 positions', 'Critical'],
  iconName: 'settings',
};

export const machines: readonly SelectOption[] = [pump, fan, gearbox];

export const machinesByHall: SelectOptions = [
  { label: 'North hall', options: [pump, fan, compressor] },
  {
    label: 'South hall',
    options: [
      { value: 'mill', label: 'Ball mill', disabled: true, disabledReason: 'It has no sensor yet.' },
      gearbox,
      { value: 'dryer', label: 'Drive of the second drying drum behind the packaging line 12' },
    ],
  },
];

/**
 * Numbering starts at 1: a count of 2 gives `m1` and `m2`, labelled "Motor 1" and "Motor 2".
 */
export function makeMotors(count: number): SelectOption[] {
  return Array.from({ length: count }, (_, index) => ({
    value: `m${index + 1}`,
    label: `Motor ${index + 1}`,
  }));
}

/*
 * Holds two plants as trees of sites and sections, which createPlant flattens into locations,
 * machines and gateways. Names and order matter beyond display: names become the paths that seed
 * measurements and look up troubles, the first position in the tree receives the known sensor, and
 * a WIFI gateway that is not the first of its place starts out lost.
 */
import { HierarchyLevel } from '#src/model/hierarchy-levels';
import type { MachineKind } from './machine-kinds';

/**
 * Machines and gateways may stand directly on a site, as in 'Compressed air', or in its sections.
 * A place may also have neither, as 'Warehouse' does.
 */
export interface Place {
  name: string;
  level: HierarchyLevel;
  /**
   * Not inherited: a section's location gets no address from its site.
   */
  address?: string;
  /** Kind, name and how many of them there are. */
  machines?: [MachineKind, string, number][];
  /**
   * One entry for each gateway. The first is named after its location, the others after their
   * identifier.
   */
  gateways?: ('WIFI' | 'ETHERNET')[];
  places?: Place[];
}

const { SITE, SECTION } = HierarchyLevel;

/** The demonstration plant below its root. */
export const layout: Place[] = [
  {
    name: 'Water supply',
    level: SITE,
    address: 'River Road 4, Norholm',
    places: [
      {
        name: 'Intake',
        level: SECTION,
        machines: [
          ['pump', 'Intake pump', 4],
          ['gearDrive', 'Screen drive', 1],
        ],
        gateways: ['WIFI'],
      },
      {
        name: 'Treatment',
        level: SECTION,
        machines: [
          ['pump', 'Filter pump', 3],
          ['fan', 'Aeration blower', 3],
          ['centrifuge', 'Sludge centrifuge', 1],
        ],
        gateways: ['WIFI'],
      },
    ],
  },
  {
    name: 'Paper mill',
    level: SITE,
    address: 'Mill Lane 1, Norholm',
    places: [
      {
        name: 'Stock preparation',
        level: SECTION,
        machines: [
          ['refiner', 'Refiner', 3],
          ['gearDrive', 'Pulper agitator', 2],
          ['pump', 'Stock pump', 4],
        ],
        gateways: ['ETHERNET'],
      },
      {
        name: 'Paper machine',
        level: SECTION,
        machines: [
          ['gearDrive', 'Press drive', 3],
          ['fan', 'Dryer fan', 5],
          ['pump', 'Vacuum pump', 3],
          ['gearDrive', 'Reel drive', 1],
        ],
        gateways: ['ETHERNET', 'WIFI'],
      },
    ],
  },
  {
    name: 'Power house',
    level: SITE,
    address: 'Mill Lane 7, Norholm',
    places: [
      {
        name: 'Boiler house',
        level: SECTION,
        machines: [
          ['pump', 'Feed water pump', 3],
          ['fan', 'Forced draught fan', 2],
          ['fan', 'Induced draught fan', 2],
        ],
        gateways: ['ETHERNET'],
      },
      {
        name: 'Turbine hall',
        level: SECTION,
        machines: [
          ['pump', 'Cooling pump', 3],
          ['gearDrive', 'Turbine gearbox', 1],
        ],
        gateways: ['WIFI'],
      },
    ],
  },
  {
    name: 'Compressed air',
    level: SITE,
    machines: [
      ['compressor', 'Air compressor', 4],
      ['fan', 'Air dryer', 2],
    ],
    gateways: ['WIFI', 'WIFI'],
  },
  {
    name: 'Cold store',
    level: SITE,
    address: 'Harbour Street 12, Ellmouth',
    machines: [
      ['compressor', 'Refrigeration compressor', 4],
      ['fan', 'Condenser fan', 4],
    ],
    gateways: ['WIFI'],
  },
  { name: 'Workshop', level: SITE, machines: [['bareMachine', 'Lathe', 2]] },
  { name: 'Warehouse', level: SITE },
];

/** Four works of five lines of a hundred drives: 2,000 assets with 10,000 positions. */
export const largeLayout: Place[] = ['North', 'East', 'South', 'West'].map((name, works) => ({
  name: `${name} works`,
  level: SITE,
  places: [1, 2, 3, 4, 5].map((number) => {
    const line = `Line ${5 * works + number}`;
    return {
      name: line,
      level: SECTION,
      machines: [['lineDrive', `${line} drive`, 100]],
      gateways: ['ETHERNET'],
    };
  }),
}));

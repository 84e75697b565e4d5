import type { BuildSettings } from '../src/model/build-settings';

/** The program beside its simulators on this machine. */
const local: BuildSettings = {
  webAppHost: 'localhost:4173',
};

export default local;

import { changeSettings, readSettings } from './settings';

/** Something that the app may do only with its user's consent. The phone asks once. */
export interface Permission {
  read(): 'ask' | 'allowed' | 'denied';
  request(): Promise<boolean>;
}

export function createPermission(name: 'camera' | 'bluetooth', ask: () => Promise<boolean>): Permission {
  const read = () => readSettings()[name];
  return {
    read,
    async request() {
      if (read() === 'ask') changeSettings({ [name]: (await ask()) ? 'allowed' : 'denied' });
      return read() === 'allowed';
    },
  };
}

import '../src/kit/core/looks/theme.css';
import '../src/i18n/set-up';
import '../src/shell/app/dialogs';
import { beforeAll } from 'vitest';
import { commands, type Locator, locators } from 'vitest/browser';

declare module 'vitest/browser' {
  interface BrowserCommands {
    parkMouse(): Promise<void>;
  }
  interface LocatorSelectors {
    /** By the program's test identifier. */
    getByCy(name: string): Locator;
  }
}
locators.extend({ getByCy: (name) => `[data-cy="${name}"]` });

// The files take turns in one window, where the mouse would rest on whatever appears under it.
beforeAll(() => commands.parkMouse());

import '#src/kit/core/looks/theme.css';
import '#src/i18n/set-up';
import '#src/shell/app/dialogs';
import { beforeAll } from 'vitest';
import { commands, type Locator, locators } from 'vitest/browser';

declare module 'vitest/browser' {
  interface BrowserCommands {
    parkMouse(): Promise<void>;
    /** As a system does whose user has chosen a few colours of strong contrast. */
    forceColors(isOn: boolean): Promise<void>;
  }
  interface LocatorSelectors {
    /** By the program's test identifier. */
    getByCy(name: string): Locator;
  }
}
locators.extend({ getByCy: (name) => `[data-cy="${name}"]` });

// The files take turns in one window. None is to find what another has stored, or its mouse resting on the page.
localStorage.clear();
sessionStorage.clear();
beforeAll(() => commands.parkMouse());

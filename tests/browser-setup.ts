import '../src/kit/core/looks/theme.css';
import '../src/i18n/set-up';
import '../src/shell/app/dialogs';
import { type Locator, locators } from 'vitest/browser';

declare module 'vitest/browser' {
  interface LocatorSelectors {
    /** By the program's test identifier. */
    getByCy(name: string): Locator;
  }
}
locators.extend({ getByCy: (name) => `[data-cy="${name}"]` });

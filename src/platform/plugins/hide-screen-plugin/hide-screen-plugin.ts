import type { PhoneShell } from '../../phone-shell';

/** Hides the app's screen in the task switcher, through the app's own native plugin. */
export interface HideScreenPlugin {
  setHideScreenInBackground(
    hide: boolean,
    onSuccess?: () => void,
    onError?: (failure: unknown) => void,
  ): void;
}

declare global {
  interface Window {
    hideScreenPlugin?: HideScreenPlugin;
  }
}

export function installHideScreenPlugin(shell: PhoneShell) {
  window.hideScreenPlugin = {
    setHideScreenInBackground(hide, onSuccess = () => {}, onError = () => {}) {
      shell.exec(() => onSuccess(), onError, 'HideScreenPlugin', 'setHideScreenInBackground', [hide]);
    },
  };
}

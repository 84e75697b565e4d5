import { flushSync } from 'react-dom';
import { useAppContext } from '#src/context/app-context';
import { getPhoneShell } from '#src/platform/phone-shell';
import { platformName } from './update-check';

/** A browser fetches the newer program with a reload; a phone gets it from its store. */
export function useStartUpdate(version: string): () => void {
  const { brandConfig, savePreference } = useAppContext();
  return () => {
    // Stored before the page goes, for the next start to confirm.
    flushSync(() => savePreference({ inAppUpdateTargetVersion: version }));
    const phone = getPhoneShell();
    const platform = platformName();
    if (!phone) window.location.reload();
    else if (platform !== 'browser') phone.inAppBrowser?.open(brandConfig.appLinks[platform], '_system');
  };
}

import { useEffect } from 'react';
import { useAppContext } from '#src/context/app-context';
import { getHistory } from '#src/routing/hash-history';

const forceGettingStartedParam = 'forceGettingStarted';

/** An address can switch the guide on for everybody on this device, and off again. */
export function useForcedGettingStarted() {
  const { savePreference } = useAppContext();
  useEffect(() => {
    const read = () => {
      const value = new URLSearchParams(getHistory().location.search).get(forceGettingStartedParam);
      if (value !== null) savePreference({ forceGettingStarted: value === 'true' });
    };
    read();
    return getHistory().listen(read);
  }, [savePreference]);
}

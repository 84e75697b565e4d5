import { useEffect } from 'react';
import { useAppContext } from '#src/context/app-context';
import { isPhoneShell } from '#src/platform/phone-shell';

/** At the start, and whenever the phone is online again, takes back what a broken-off commissioning has left. */
export function useGatewayCleanUp() {
  const { online } = useAppContext();
  useEffect(() => {
    if (!online || !isPhoneShell()) return;
    import('#src/commissioning/gateway/unfinished-registrations').then(
      ({ clearUnfinishedRegistrations }) => clearUnfinishedRegistrations(),
      (error) => console.error('Failed to load the clean-up of gateways:', error),
    );
  }, [online]);
}

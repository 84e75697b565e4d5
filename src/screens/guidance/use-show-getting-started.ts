import { useAccessRight } from '#src/access/use-access-right';
import { useAppContext } from '#src/context/app-context';
import { isPhoneShell } from '#src/platform/phone-shell';

/** The guide is for who can follow it: with a phone, and the right to add all that it speaks of. */
export function useShowGettingStarted(): boolean {
  const { forceGettingStarted } = useAppContext().preferences;
  const rights = [
    useAccessRight('WRITE', 'GATEWAY'),
    useAccessRight('WRITE', 'ASSET'),
    useAccessRight('WRITE', 'SENSOR'),
  ];
  return forceGettingStarted || (isPhoneShell() && rights.every(Boolean));
}

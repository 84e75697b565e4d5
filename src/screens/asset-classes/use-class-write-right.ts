import { useAccessRight } from '#src/access/use-access-right';
import { useSiteRights } from '#src/access/use-site-rights';

/** A class holds for the whole project, so only who manages that may change it or see where it is used. */
export function useClassWriteRight(): boolean {
  const { canManageSite } = useSiteRights();
  return useAccessRight('WRITE', 'ASSET_CLASS') && canManageSite;
}

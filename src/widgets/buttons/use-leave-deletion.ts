import { useEffect } from 'react';
import { getHistory } from '#src/routing/hash-history';
import { actionMenuHash } from './action-menu-hash';

/** A deleted row takes its menu's dialog along before that can close, and the address would go on naming it. */
export function useLeaveDeletion(menuId: string, optionValue = 'delete') {
  useEffect(
    () => () => {
      const { pathname, search, hash } = getHistory().location;
      if (hash === actionMenuHash(optionValue, menuId)) getHistory().replace(pathname + search);
    },
    [menuId, optionValue],
  );
}

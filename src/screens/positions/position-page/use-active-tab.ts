import { useState } from 'react';
import { modalDefinitions } from '#src/routing/modal-definitions';
import { useLocation } from '#src/routing/use-location';
import { viewAssetClass } from '../../asset-classes/asset-class-action';
import { isTransitionHash } from '../transitions/transition-hash';

/** The tab on show. Only that one is mounted, so an address that names a dialog brings up the dialog's tab. */
export function useActiveTab() {
  const { hash } = useLocation();
  const [tab, setTab] = useState('vibration');
  const [followedHash, setFollowedHash] = useState('');
  if (hash !== followedHash) {
    setFollowedHash(hash);
    const isOfSettings = hash.startsWith(`#${viewAssetClass}@`);
    const isMenuAction = /^#\w+@/.test(hash) && !isTransitionHash(hash) && !isOfSettings;
    if (isMenuAction || hash.startsWith(`#${modalDefinitions.fullScreenImage.id}`)) setTab('details');
    if (hash === `#${modalDefinitions.downloadMeasurements.id}` && tab === 'details') setTab('vibration');
  }
  return [tab, setTab] as const;
}

import { useEffect, useState } from 'react';
import { getPhoneShell } from '#src/platform/phone-shell';

type DeepLinkListener = (address: string) => void;

/** Passes the links that open the phone app on to everyone who listens, in the order in which they came. */
export function useDeepLinks() {
  const [{ listeners, deepLinking }] = useState(createDeepLinks);
  // The link that started the app comes at once: whoever shall hear it listens since the same render.
  useEffect(() => {
    getPhoneShell()?.deepLinks?.onLink((address) => {
      for (const listener of [...listeners]) listener(address);
    });
  }, [listeners]);
  return deepLinking;
}

function createDeepLinks() {
  const listeners = new Set<DeepLinkListener>();
  const deepLinking = {
    addDeepLinkListener: (listener: DeepLinkListener) => void listeners.add(listener),
    removeDeepLinkListener: (listener: DeepLinkListener) => void listeners.delete(listener),
  };
  return { listeners, deepLinking };
}

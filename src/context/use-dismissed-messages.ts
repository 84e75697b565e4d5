import { useEffect, useMemo, useState } from 'react';

const dismissedMessagesKey = 'dismissedMessages';
const maxDismissedMessages = 200;

/** The messages that the user asked not to see again, on this device. */
export function useDismissedMessages() {
  const [ids, setIds] = useState(readIds);
  useEffect(() => {
    try {
      if (ids) localStorage.setItem(dismissedMessagesKey, JSON.stringify(ids));
    } catch (error) {
      console.error('Failed to save a dismissed alert to the storage: ', error);
    }
  }, [ids]);
  return useMemo(
    () => ({
      /** Where nothing can be remembered, nothing is shown that would come back each time. */
      isDismissed: (id: string) => !ids || ids.includes(id),
      dismiss: (id: string) =>
        setIds((current) => {
          if (!current || current.includes(id)) return current;
          // Another tab may have stored more meanwhile.
          return [...new Set([...current, ...(readIds() ?? []), id])].slice(-maxDismissedMessages);
        }),
    }),
    [ids],
  );
}

/** The oldest first; nothing when they can't be read. */
function readIds(): string[] | undefined {
  try {
    const ids: unknown = JSON.parse(localStorage.getItem(dismissedMessagesKey) ?? '[]');
    if (Array.isArray(ids)) return ids;
    throw new Error('not a list');
  } catch (error) {
    console.error('Cannot initialize dismissed messages: ', error);
    return undefined;
  }
}

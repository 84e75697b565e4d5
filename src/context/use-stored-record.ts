import { useCallback, useEffect, useState } from 'react';
import { shallowEqual } from 'react-redux';

/** State that outlives the program under a key of local storage, where `read` finds it. */
export function useStoredRecord<Stored extends object>(
  key: string,
  read: () => Stored,
): [Stored, (changes: Partial<Stored>) => void] {
  const [record, setRecord] = useState(read);
  useEffect(() => {
    try {
      localStorage.setItem(key, JSON.stringify(record));
    } catch (error) {
      console.error(`"${key}" can't be stored:`, String(error));
    }
  }, [key, record]);
  const merge = useCallback(
    (changes: Partial<Stored>) =>
      setRecord((current) => {
        // What another tab has stored meanwhile outlasts this change.
        const changed = { ...read(), ...changes };
        return shallowEqual(changed, current) ? current : changed;
      }),
    [read],
  );
  return [record, merge];
}

import { useCallback, useEffect, useState } from 'react';

/**
 * State that outlives the program under a key of local storage. `read` may throw: what is damaged starts anew
 * from `defaults`.
 */
export function useStoredRecord<Stored extends object>(
  key: string,
  read: () => Stored,
  defaults: Stored,
): [Stored, (changes: Partial<Stored>) => void] {
  const [record, setRecord] = useState(() => {
    try {
      return read();
    } catch (error) {
      console.error(`Stored "${key}" can't be read:`, String(error));
      return defaults;
    }
  });
  useEffect(() => {
    try {
      localStorage.setItem(key, JSON.stringify(record));
    } catch (error) {
      console.error(`"${key}" can't be stored:`, String(error));
    }
  }, [key, record]);
  const merge = useCallback(
    (changes: Partial<Stored>) => setRecord((current) => ({ ...current, ...changes })),
    [],
  );
  return [record, merge];
}

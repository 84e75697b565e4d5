import { useCallback, useEffect, useRef, useState } from 'react';
import { shallowEqual } from 'react-redux';

/** State that outlives the program under a key of local storage, where `read` finds it. */
export function useStoredRecord<Stored extends object>(
  key: string,
  read: () => Stored,
): [Stored, (changes: Partial<Stored>) => void] {
  const [record, setRecord] = useState(read);
  /** What a full storage hasn't taken yet. */
  const unsaved = useRef<Partial<Stored>>({});
  const merge = useCallback(
    (changes: Partial<Stored>) => {
      unsaved.current = { ...unsaved.current, ...changes };
      // What another tab has stored meanwhile outlasts this change.
      const changed = { ...read(), ...unsaved.current };
      try {
        localStorage.setItem(key, JSON.stringify(changed));
        unsaved.current = {};
      } catch (error) {
        console.error(`"${key}" can't be stored:`, String(error));
      }
      setRecord((current) => (shallowEqual(changed, current) ? current : changed));
    },
    [key, read],
  );
  useEffect(() => merge({}), [merge]);
  return [record, merge];
}

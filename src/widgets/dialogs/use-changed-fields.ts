import { useState } from 'react';
import { isSameData } from '#src/shared/is-same-data';

/** The fields of a form that differ from what it opened with: only for those does the user speak. */
export function useChangedFields<Fields extends object>(entered: Fields): Partial<Fields> {
  const [opened] = useState(entered);
  const names = Object.keys(entered) as (keyof Fields)[];
  const changed = names.filter((name) => !isSameData(entered[name], opened[name]));
  return Object.fromEntries(changed.map((name) => [name, entered[name]])) as Partial<Fields>;
}

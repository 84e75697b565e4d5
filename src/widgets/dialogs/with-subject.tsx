import type { ComponentType } from 'react';

/**
 * A dialog that shows nothing until it has the record that it is about: an address can open it before that is
 * loaded. Its fields can so start from the record, and another record gets a dialog of its own: a step through the
 * history leads from one to the next.
 */
export function withSubject<Key extends keyof Props, Props extends object>(
  key: Key,
  Dialog: ComponentType<Props>,
) {
  return (props: Omit<Props, Key> & Partial<Pick<Props, Key>>) => {
    const subject = props[key] as { Id?: string; AssetClassId?: string } | undefined;
    return subject ? <Dialog key={subject.Id ?? subject.AssetClassId} {...(props as Props)} /> : null;
  };
}

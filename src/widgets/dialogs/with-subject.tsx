import type { ComponentType } from 'react';

/**
 * A dialog that shows nothing until it has the record that it is about: an address can open it before that is
 * loaded. Its fields can so start from the record.
 */
export function withSubject<Key extends keyof Props, Props extends object>(
  key: Key,
  Dialog: ComponentType<Props>,
) {
  return (props: Omit<Props, Key> & Partial<Pick<Props, Key>>) =>
    props[key] ? <Dialog {...(props as Props)} /> : null;
}

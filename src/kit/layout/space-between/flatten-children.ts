import { Children, Fragment, isValidElement, type ReactNode } from 'react';

interface FlatChild {
  /** The child's own, so that it stays itself when a neighbour comes or goes. */
  key: string;
  child: ReactNode;
}

/** The children one by one, for a wrapper around each. Fragments are opened. */
export function flattenChildren(children: ReactNode, parentKey = ''): FlatChild[] {
  return Children.toArray(children).flatMap((child, index) => {
    const key = `${parentKey}/${isValidElement(child) ? child.key : index}`;
    return isValidElement<{ children?: ReactNode }>(child) && child.type === Fragment
      ? flattenChildren(child.props.children, key)
      : { key, child };
  });
}

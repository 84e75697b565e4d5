import { createContext } from 'react';

interface LinkDefaultVariant {
  defaultVariant: 'primary' | 'secondary';
}

/** The look of links that name none. */
export const LinkDefaultVariantContext = createContext<LinkDefaultVariant>({ defaultVariant: 'secondary' });

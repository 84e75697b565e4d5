import { createContext } from 'react';

interface LinkDefaultVariant {
  defaultVariant: 'primary' | 'secondary';
}

/** The look of links that name none. */
export const LinkDefaultVariantContext = createContext<LinkDefaultVariant>({ defaultVariant: 'secondary' });

/** Where links stand alone, and not in a line of text. */
export const linksStandOut: LinkDefaultVariant = { defaultVariant: 'primary' };

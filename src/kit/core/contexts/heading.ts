import { createContext } from 'react';

interface HeadingIdReceiver {
  assignId?(id: string): void;
}

/** Lets the heading inside a region tell its id, so that the region can be labelled by it. */
export const HeadingIdContext = createContext<HeadingIdReceiver>({});

/** The id of the label or heading beside which an info link stands. */
export const InfoLinkLabelContext = createContext('');

import { createContext } from 'react';
import { createKitContext } from './kit-context';

interface HeadingIdReceiver {
  assignId?(id: string): void;
}

/** Lets the heading inside a region tell its id, so that the region can be labelled by it. */
export const HeadingIdContext = createKitContext<HeadingIdReceiver>({});

/** The id of the label or heading beside which an info link stands. */
export const InfoLinkLabelContext = createContext('');

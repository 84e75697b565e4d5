/*
 * Shows the button trigger in the gallery with the same text in each state, so that the states
 * differ in nothing but their look.
 */
import type { GalleryEntry } from '#gallery/gallery-entry';
import { ButtonTrigger } from './button-trigger';

const entry: GalleryEntry = {
  family: 'Buttons',
  title: 'Button trigger',
  states: {
    Default: () => <ButtonTrigger>Last 7 days</ButtonTrigger>,
    'Without caret': () => <ButtonTrigger hideCaret>Last 7 days</ButtonTrigger>,
    Invalid: () => <ButtonTrigger invalid>Last 7 days</ButtonTrigger>,
    Warning: () => <ButtonTrigger warning>Last 7 days</ButtonTrigger>,
    'Read only': () => <ButtonTrigger readOnly>Last 7 days</ButtonTrigger>,
    Disabled: () => <ButtonTrigger disabled>Last 7 days</ButtonTrigger>,
  },
};

export default entry;

/*
 * Shows the panel open at the bottom and at the side, closed, and on a narrow page.
 */
import type { GalleryEntry } from '#gallery/gallery-entry';
import { Plant, plantDrawers } from '../app-layout/fixture-plant';
import { PlantWithDetails, PumpDetails } from './fixture-split-panel';

const entry: GalleryEntry = {
  family: 'Layout',
  title: 'Split panel',
  // Names that start with "Phone" get a window 360 wide, the others 1140, so renaming a state can
  // change its width.
  windowWidth: (stateName) => (stateName.startsWith('Phone') ? 360 : 1140),
  states: {
    'At the bottom': () => <PlantWithDetails at="bottom" />,
    'At the bottom, closed': () => <Plant splitPanel={<PumpDetails />} />,
    'At the side, among drawers': () => <PlantWithDetails at="side" navigationHide drawers={plantDrawers} />,
    Phone: () => <PlantWithDetails at="side" />,
  },
};

export default entry;

import { createSharedState } from '#src/shared/shared-state';

/** Whether the header's list of locations is open. */
export const { useValue: useSelectSiteOpen, set: setSelectSiteOpen } = createSharedState(false);

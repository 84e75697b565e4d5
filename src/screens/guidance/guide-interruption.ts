import { createSharedState } from '#src/shared/shared-state';

/**
 * Set when a push or a link from outside leads to a page: the guide gives way to it, also one that comes only later
 * because the app has just started.
 */
export const guideInterruption = createSharedState(false);

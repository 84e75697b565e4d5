import { onDemand } from '#src/shared/on-demand';

/** One download for frame and page, so that neither jumps into place after the other. */
export const desktopCode = onDemand(() => import('./desktop-parts'));

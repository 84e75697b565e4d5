import { createKitContext } from './kit-context';

/**
 * Told by content how far (px) the ground of its own header reaches down, so that the layout around it lets the
 * content overlap that ground; 0 when the header goes away.
 */
export const BackgroundOverlapContext = createKitContext<(height: number) => void>(() => {});

/** Lets components learn of their new sizes and draw themselves by them. */
export async function nextFrames() {
  for (const _ of [1, 2]) await new Promise(requestAnimationFrame);
}

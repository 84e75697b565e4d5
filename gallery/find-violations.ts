import axe from 'axe-core';

/** What axe holds against the page. Overlays are shown outside their owner, so all of it is looked at. */
export async function findViolations(): Promise<string[]> {
  // Text that is still fading in has too little contrast.
  for (const animation of document.getAnimations()) animation.cancel();
  const { violations } = await axe.run(document.body, {
    resultTypes: ['violations'],
    rules: { region: { enabled: false } },
  });
  return violations.flatMap(({ id, nodes }) =>
    nodes.map(({ html, failureSummary }) => `${id}: ${html}\n${failureSummary}`),
  );
}

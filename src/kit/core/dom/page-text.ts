/** What a reader sees of the element's text, on one line. */
export function getRenderedText(element: HTMLElement | null | undefined): string {
  // biome-ignore lint/performance/useDomNodeTextContent: hidden text doesn't count, and blocks stand apart.
  return (element?.innerText ?? '').replace(/\s+/g, ' ').trim();
}

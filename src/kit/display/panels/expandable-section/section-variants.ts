/** What each look of a section offers. A part of the header that it doesn't offer is ignored. */
export const SECTION_VARIANTS = {
  default: { isContainer: false, hasDescription: true, hasActions: true },
  footer: { isContainer: false, hasDescription: true, hasActions: false },
  inline: { isContainer: false, hasDescription: true, hasActions: true },
  compact: { isContainer: false, hasDescription: false, hasActions: true },
  navigation: { isContainer: false, hasDescription: false, hasActions: false },
  container: { isContainer: true, hasDescription: true, hasActions: true },
  stacked: { isContainer: true, hasDescription: true, hasActions: true },
} as const;

export type SectionVariant = keyof typeof SECTION_VARIANTS;

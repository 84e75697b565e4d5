/**
 * Puts the given text, in italics, after a dash.
 */
export function OptionalMark({ text }: { text: string | undefined }) {
  return <i> - {text}</i>;
}

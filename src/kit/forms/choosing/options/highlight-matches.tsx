import type { ReactNode } from 'react';
import styles from './dropdown-option.module.css';

/** Longer patterns are more than a browser compiles. */
const MAX_PATTERN_LENGTH = 100_000;

/** The text with every occurrence of the filter's text marked, whatever its case. */
export function highlightMatches(str: string | undefined, highlightText: string | undefined): ReactNode {
  if (!str || !highlightText) return str;
  if (str === highlightText) return mark(str, 0);
  if (highlightText.length > MAX_PATTERN_LENGTH) return str;
  const literal = highlightText.replace(/[-[\]/{}()*+?.\\^$|]/g, '\\$&');
  // What the group captures stands at the odd places.
  return str
    .split(new RegExp(`(${literal})`, 'i'))
    .map((part, index) => (index % 2 ? mark(part, index) : part));
}

function mark(match: string, key: number) {
  return (
    <span key={key} className={styles.match}>
      {match}
    </span>
  );
}

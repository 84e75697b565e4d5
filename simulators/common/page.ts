/*
 * Builds complete HTML pages as strings, with the theme and the frame's styles inlined so that a
 * page needs no further request for them.
 */
import theme from '#src/kit/core/looks/theme.css?raw';
import frame from './page.css?raw';

interface Page {
  /** Whose page it is. */
  site: string;
  title: string;
  content: string;
  styles: string;
}

/** The frame of the pages that the simulators show to people. */
export function drawPage({ site, title, content, styles }: Page): string {
  // The values go in as markup, unescaped. The page's own styles come last and so win over equal
  // rules before them.
  return `<!doctype html>
<html lang="en">
  <head>
    <meta charset="utf-8">
    <meta name="viewport" content="width=device-width, initial-scale=1">
    <title>${title}</title>
    <link rel="icon" href="data:,">
    <style>${theme}${frame}${styles}</style>
  </head>
  <body>
    <header>${site}</header>
    <main>
      <h1>${title}</h1>
      ${content}
    </main>
  </body>
</html>`;
}

export const htmlHeaders = { 'Content-Type': 'text/html; charset=utf-8' };

export function escapeHtml(text: string): string {
  // Turns "<" into "&#60;". One pass over the text means the "&" of a new reference isn't replaced
  // again.
  return text.replace(/[&<>"']/g, (character) => `&#${character.charCodeAt(0)};`);
}

/**
 * An address as it may leave the device. Queries open things (a presigned upload, a sign-in) under names that
 * others choose, and the program's fragments hold names that people typed: neither goes along.
 */
export function redactAddress(address: string): string {
  if (address.startsWith('data:')) return 'data:';
  return address
    .replace(/[?#].*/s, '')
    .replace(/^([^/]*\/\/)[^/]*@/, '$1')
    .replace(/\/v2\/.*/, hideMembers);
}

/**
 * In the service's resource paths each collection is followed by one of its members: the name of a project, the
 * path of a machine, the place that somebody has looked up.
 */
function hideMembers(path: string): string {
  const [, version, ...segments] = path.split('/');
  const hidden = segments.map((segment, index) =>
    index % 2 === 0 || segment === 'search' ? segment : '{id}',
  );
  return ['', version, ...hidden].join('/');
}

/** Ends in front of the line and column that a stack appends. */
const addressInText = /(?:https?:\/)?\/\S*?(?=(?::\d+){0,2}\)?(?:\s|$))/g;

/** The browser puts the names of code into single quotes too, and without those an error tells nothing. */
const singleQuotedText = /(^|[\s(])'(?![\w$.]*'(?!\w)).*?('(?!\w)|…$)/g;
const mailAddress = /[\w.+-]{1,64}@[\w-]+(\.[\w-]+)+/g;

/** Some errors hold a whole document, and to search that takes a second. */
const longestText = 5000;

/** An error's message or stack as it may leave the device. Parsers quote the text that they choked on. */
export function redactText(text: string): string {
  return shorten(text.replace(/".*"/s, '"…"'))
    .replace(singleQuotedText, "$1'…'")
    .replace(addressInText, redactAddress)
    .replace(mailAddress, '…@…');
}

/** What is cut in two can't be told for what it is: the last word goes too, and an open quotation ends at the mark. */
function shorten(text: string): string {
  return text.length > longestText ? text.slice(0, longestText).replace(/\S{0,100}$/, '…') : text;
}

/** A query with such a member opens something: a presigned upload, the next page of a list, a sign-in. */
const secretMember = /(^|&)[^=&]*(signature|token|credential|secret|password|key|code)[^=&]*=/i;

/** An address as it may leave the device. The program's fragments hold names that people typed. */
export function redactAddress(address: string): string {
  if (address.startsWith('data:')) return 'data:';
  const [, place = '', query] = /^([^?#]*)(?:\?([^#]*))?/.exec(address) ?? [];
  const withoutUser = place.replace(/^([^/]*\/\/)[^/]*@/, '$1');
  return query && !secretMember.test(query) ? `${withoutUser}?${query}` : withoutUser;
}

/** Ends in front of the line and column that a stack appends. */
const addressInText = /(?:https?:\/)?\/\S*?(?=(?::\d+){0,2}\)?(?:\s|$))/g;

/** An error's message or stack as it may leave the device. Parsers quote the text that they choked on. */
export function redactText(text: string): string {
  return text.replace(/".*"/s, '"…"').replace(addressInText, redactAddress);
}

/** Hands a text to the user as a download, in UTF-8. */
export function saveTextFile(text: string, name: string, type: string): void {
  // Without the byte order mark, spreadsheet programs read the file in the system's own encoding.
  const address = URL.createObjectURL(new Blob(['\uFEFF', text], { type }));
  Object.assign(document.createElement('a'), { href: address, download: name }).click();
  // Some browsers fetch the address only after they have asked where to save.
  setTimeout(() => URL.revokeObjectURL(address), 60_000);
}

/** Hands a new mail to the device's mail program. */
export function openMail({ to, subject, body }: { to: string[]; subject: string; body: string }): void {
  // A "?" or "&" in an address would otherwise add readers or replace the text.
  const addresses = to.map((address) => address.split('@').map(encodeURIComponent).join('@')).join(';');
  window.location.assign(
    `mailto:${addresses}?subject=${encodeURIComponent(subject)}&body=${encodeURIComponent(body)}`,
  );
}

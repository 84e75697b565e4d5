/** A random version-4 UUID. Pages served without encryption lack the platform's own function for it. */
export function createUuid(): string {
  if ('randomUUID' in crypto) return crypto.randomUUID();
  return 'xxxxxxxx-xxxx-4xxx-yxxx-xxxxxxxxxxxx'.replace(/[xy]/g, (place) => {
    const [random = 0] = (crypto as Crypto).getRandomValues(new Uint8Array(1));
    return (place === 'x' ? random & 0xf : (random & 0x3) | 0x8).toString(16);
  });
}

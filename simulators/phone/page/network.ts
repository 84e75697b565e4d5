/** The phone's connection. Without one, requests fail at once. */
export function createNetwork() {
  let isOnline = true;
  Object.defineProperty(navigator, 'onLine', { get: () => isOnline });
  // Taken before the replacement below, which would otherwise call itself, and bound because
  // `fetch` rejects a foreign `this`.
  const request = window.fetch.bind(window);
  window.fetch = (...args) =>
    isOnline ? request(...args) : Promise.reject(new TypeError('The phone is offline'));

  return {
    isOnline: () => isOnline,
    setOnline(value: boolean) {
      isOnline = value;
      document.dispatchEvent(new Event(value ? 'online' : 'offline'));
    },
  };
}

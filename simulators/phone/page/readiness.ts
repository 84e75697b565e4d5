/** Fires "deviceready" once the page has loaded, and again for every listener that comes later. */
export function announceReadiness() {
  let isReady = false;
  const addEventListener = document.addEventListener.bind(document);
  document.addEventListener = (
    type: string,
    listener: EventListenerOrEventListenerObject,
    options?: boolean | AddEventListenerOptions,
  ) => {
    addEventListener(type, listener, options);
    if (type !== 'deviceready' || !isReady) return;
    const event = new Event(type);
    queueMicrotask(() => (typeof listener === 'function' ? listener(event) : listener.handleEvent(event)));
  };
  window.addEventListener('load', () => {
    isReady = true;
    document.dispatchEvent(new Event('deviceready'));
  });
}

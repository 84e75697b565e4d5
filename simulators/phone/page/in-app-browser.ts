/*
 * Shows an address in a frame over the app and reports events to the listeners registered on the
 * returned window. `open` puts the view up at once but loads the page in a later task, so that the
 * caller can register first. Closing removes the view and reports `exit`; a load failure can be
 * triggered from the view's button or from outside through `failPage`.
 */
import type { InAppBrowserFacility, InAppBrowserWindow } from '#src/platform/phone-shell';
import { element } from './element';

type EventType = Parameters<InAppBrowserWindow['addEventListener']>[0];

/**
 * The browser above the app is a frame over the whole window. Its pages come from other hosts, so only the
 * first address and those that lead back to the app's own host can be reported.
 */
export function createInAppBrowser(
  root: ShadowRoot,
  isOnline: () => boolean,
  openSystemBrowser: (address: string) => void,
) {
  // Does nothing until a window opens; after that it refers to the latest one.
  let failPage = () => {};

  const facility: InAppBrowserFacility = {
    open(address, target) {
      const listeners = new Map<EventType, ((event: { url: string }) => void)[]>();
      const report = (type: EventType, url: string) => {
        for (const listener of listeners.get(type) ?? []) listener({ url });
      };
      const addEventListener: InAppBrowserWindow['addEventListener'] = (type, listener) => {
        listeners.set(type, [...(listeners.get(type) ?? []), listener]);
      };
      if (target === '_system') {
        openSystemBrowser(address);
        return { addEventListener, close() {} };
      }

      const close = () => {
        // A second call finds the view gone, so `exit` is reported once.
        if (!view.isConnected) return;
        view.remove();
        report('exit', '');
      };
      const frame = element('iframe', {
        title: 'In-app browser',
        onload() {
          // The first address was reported before the frame began to load it, so an equal one is
          // skipped here.
          const url = readAddress(frame);
          if (url && url !== address) report('loadstart', url);
        },
      });
      const view = element('section', { className: 'browser' }, [
        element('header', {}, [
          element('span', { textContent: new URL(address, window.location.href).host }),
          element('button', { textContent: 'Fail to load', onclick: () => failPage() }),
          element('button', { textContent: 'Close', onclick: close }),
        ]),
        frame,
      ]);
      root.append(view);
      failPage = () => report('loaderror', address);
      // The caller adds its listeners after this call.
      setTimeout(() => {
        if (!isOnline()) {
          failPage();
          return;
        }
        report('loadstart', address);
        frame.src = address;
      });
      return { addEventListener, close };
    },
  };
  // Wrapped, because `open` replaces `failPage`.
  return { facility, failPage: () => failPage() };
}

function readAddress(frame: HTMLIFrameElement): string | undefined {
  // Reading the location of a page from another origin throws, which here means an unknown
  // address.
  try {
    const address = frame.contentWindow?.location.href;
    return address === 'about:blank' ? undefined : address;
  } catch {
    return undefined;
  }
}

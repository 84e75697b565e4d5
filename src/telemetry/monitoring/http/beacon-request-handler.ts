import { addressOf, type RequestHandler, type RumHttpRequest } from './rum-http';

/** Hands address and body to the browser, which sends them even when the page is gone. No reply is ever seen. */
export class BeaconRequestHandler implements RequestHandler {
  async handle(request: RumHttpRequest) {
    if (!navigator.sendBeacon(addressOf(request), request.body)) return Promise.reject();
    return { response: { statusCode: 200 } };
  }
}

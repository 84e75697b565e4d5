/*
 * Wraps another handler in a loop that ends with the first 2xx reply or with the last error.
 */
import { sleep } from '#src/shared/sleep';
import type { RequestHandler, RumHttpRequest } from './rum-http';

/** Sends again after a failure, which is any reply but a 2xx too. */
export class RetryHandler implements RequestHandler {
  constructor(
    private readonly handler: RequestHandler,
    private readonly retries: number,
    private readonly backOff = (retry: number) => 2000 * retry,
  ) {}

  async handle(request: RumHttpRequest) {
    for (let retry = 1; ; retry++) {
      try {
        const result = await this.handler.handle(request);
        const { statusCode } = result.response;
        if (statusCode < 200 || statusCode > 299) throw new Error(String(statusCode));
        return result;
      } catch (error) {
        // With `retries` at 2 there are up to three sends, by default with waits of 2000 and 4000
        // ms between them.
        if (retry > this.retries) throw error;
        await sleep(this.backOff(retry));
      }
    }
  }
}

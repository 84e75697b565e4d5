import axios, { CanceledError, getAdapter, type InternalAxiosRequestConfig, isAxiosError } from 'axios';
import { sleep } from '../shared/sleep';

// Both clients send through `fetch`: the other adapter of a browser drops Content-Type from requests without a
// body, and the service wants it on every request.

/** Sends all but the start and the finish of a sign-in. */
export const serviceClient = axios.create({ adapter: 'fetch' });

const retries = 2;
const retryDelay = 100;

/**
 * Sends the start and the finish of a sign-in again when no answer came: right after a phone has returned from
 * another app its first connection often fails.
 */
export const signInClient = axios.create({ adapter: sendWithRetries });

async function sendWithRetries(config: InternalAxiosRequestConfig) {
  const send = getAdapter('fetch', config);
  for (let retriesLeft = retries; ; retriesLeft--) {
    try {
      return await send(config);
    } catch (error) {
      if (retriesLeft === 0 || !isUnanswered(error)) throw error;
      await sleep(retryDelay);
    }
  }
}

function isUnanswered(error: unknown): boolean {
  return (
    isAxiosError(error) && !(error instanceof CanceledError) && Boolean(error.request) && !error.response
  );
}

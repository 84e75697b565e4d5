import { vi } from 'vitest';

/** As `expect.poll` does: only a failure waits this long, so that a busy machine doesn't look like one. */
const patience = 10_000;

const { waitFor } = vi;
vi.waitFor = (callback, options = patience) => waitFor(callback, options);

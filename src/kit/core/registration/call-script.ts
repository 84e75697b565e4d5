/** Calls a script outside the kit. A fault in it must not take the whole page with it. */
export function callScript<Result>(call: () => Result): Result | undefined {
  try {
    return call();
  } catch (error) {
    console.error('[KelvraUi] A script outside the kit has failed', error);
    return undefined;
  }
}

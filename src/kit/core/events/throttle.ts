interface ThrottleOptions {
  /** Whether the last call of a burst runs by itself once the delay has passed. */
  trailing?: boolean;
}

/** Runs the function at once, then at most once per delay (ms), on animation frames. */
export function throttle<Arguments extends unknown[]>(
  run: (...args: Arguments) => void,
  delay: number,
  { trailing = true }: ThrottleOptions = {},
) {
  let lastRun: number | undefined;
  let pending: Arguments | undefined;
  let frame = 0;

  function runNow(args: Arguments) {
    lastRun = performance.now();
    pending = undefined;
    run(...args);
  }

  function check() {
    if (!pending || lastRun === undefined) return;
    if (performance.now() - lastRun >= delay) runNow(pending);
    else if (trailing) frame = requestAnimationFrame(check);
  }

  function throttled(...args: Arguments) {
    if (lastRun === undefined) return runNow(args);
    pending = args;
    cancelAnimationFrame(frame);
    frame = requestAnimationFrame(check);
  }

  throttled.cancel = () => {
    cancelAnimationFrame(frame);
    lastRun = undefined;
    pending = undefined;
  };
  return throttled;
}

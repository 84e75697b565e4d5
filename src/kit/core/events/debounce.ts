/** Runs only the last call of a burst, one delay (ms) after it. */
export function debounce<Arguments extends unknown[]>(run: (...args: Arguments) => void, delay = 200) {
  let timer: ReturnType<typeof setTimeout> | undefined;
  return (...args: Arguments) => {
    clearTimeout(timer);
    timer = setTimeout(() => run(...args), delay);
  };
}

/** In a loud hall, with the screen turned to the machine, this is how the user learns that a touch is over. */
export function vibrate(pattern: number | number[]): void {
  if (typeof navigator.vibrate === 'function') navigator.vibrate(pattern);
  else console.info('Vibration not supported.');
}

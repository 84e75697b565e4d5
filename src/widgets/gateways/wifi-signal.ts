/** From the weakest, each up to its signal in dBm. */
const levels = [
  { level: 1, upTo: -80, wordKey: 'gateway.network_wifi_status.weak' },
  { level: 2, upTo: -70, wordKey: 'gateway.network_wifi_status.fair' },
  { level: 3, upTo: -60, wordKey: 'gateway.network_wifi_status.good' },
  { level: 4, upTo: Number.POSITIVE_INFINITY, wordKey: 'gateway.network_wifi_status.strong' },
];

/** None for a signal that is not a number. */
export function wifiIconFor(
  authenticationMode: number,
  signal: number,
): { level: number; isLocked: boolean } | undefined {
  const found = findLevel(signal);
  return found && { level: found.level, isLocked: authenticationMode > 0 };
}

export function wifiStrengthKey(signal: number): string {
  return findLevel(signal)?.wordKey ?? '';
}

function findLevel(signal: number) {
  return levels.find(({ upTo }) => signal <= upTo);
}

import { createSharedState } from '#src/shared/shared-state';
import { isCancel, mayHaveArrived, retryInterval } from './request-error';

/** For each change the one target whose answers it makes old; none where that holds for all. */
const endedChanges: (string | undefined)[] = [];

/** How many changes have ended. An answer that was asked for before one of them may not know of it. */
export function countEndedChanges(target?: string): number {
  return endedChanges.filter((concerned) => !concerned || concerned === target).length;
}

/** Differs from its last value when what the program shows may be untrue: every poll then asks at once. */
export const doubts = createSharedState(0);

/**
 * Notes the end of a request that changes something. Where nobody knows whether it did, the true state is read
 * again, and once more later: a request that was given up may still arrive.
 */
export function endChange(error?: unknown, concernedTarget?: string): void {
  endedChanges.push(concernedTarget);
  if (!mayHaveArrived(error) && !isCancel(error)) return;
  readAgain();
  setTimeout(readAgain, retryInterval);
}

/** Lets every poll ask at once. */
export function readAgain(): void {
  doubts.set(doubts.get() + 1);
}

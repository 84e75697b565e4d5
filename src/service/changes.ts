import { createSharedState } from '#src/shared/shared-state';
import { isCancel, mayHaveArrived, retryInterval } from './request-error';
import { isRecordMissing } from './service-errors';

let endedChanges = 0;
/** Those that make only the answers of one target old. */
const endedByTarget: Record<string, number> = {};

/** How many changes have ended. An answer that was asked for before one of them may not know of it. */
export function countEndedChanges(target = ''): number {
  return endedChanges + (endedByTarget[target] ?? 0);
}

/** Differs from its last value when what the program shows may be untrue: every poll then asks at once. */
export const doubts = createSharedState(0);

/**
 * Notes the end of a request that changes something. Where nobody knows whether it did, the true state is read
 * again, and once more later: a request that was given up may still arrive.
 */
export function endChange(error?: unknown, concernedTarget?: string): void {
  if (concernedTarget) endedByTarget[concernedTarget] = (endedByTarget[concernedTarget] ?? 0) + 1;
  else endedChanges += 1;
  // Some lists would show what is gone for another hour, and its page for good.
  if (!concernedTarget && isRecordMissing(error)) readAgain();
  if (!mayHaveArrived(error) && !isCancel(error)) return;
  readAgain();
  setTimeout(readAgain, retryInterval);
}

/** Lets every poll ask at once. */
export function readAgain(): void {
  doubts.set(doubts.get() + 1);
}

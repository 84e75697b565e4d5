import type { NfcTag } from '#src/platform/phone-shell';

/** The screens that wait for a tag. */
export const {
  add: addNfcTagListener,
  remove: removeNfcTagListener,
  dispatch: dispatchNfcTag,
} = createRegistry<[event: { tag: NfcTag }]>();

/** The screens that go away with the scan session of iOS. */
export const {
  add: addNfcSessionInvalidatedListener,
  remove: removeNfcSessionInvalidatedListener,
  dispatch: dispatchNfcSessionInvalidated,
} = createRegistry<[]>();

function createRegistry<Arguments extends unknown[]>() {
  const handlers = new Map<number, (...args: Arguments) => void>();
  let indexCounter = 0;
  return {
    add(handler: (...args: Arguments) => void): number {
      handlers.set(++indexCounter, handler);
      return indexCounter;
    },
    remove: (id: number) => void handlers.delete(id),
    dispatch(...args: Arguments) {
      for (const handler of [...handlers.values()]) handler(...args);
    },
  };
}

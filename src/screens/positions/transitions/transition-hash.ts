import type { StateTransition } from '#src/model/asset-state';

const prefixes = { closureCode: '#resolve@', confirmation: '#transitionConfirmation@' };

/** The end of the address that opens a transition's dialog, if it has one. */
export function transitionHash({ state, action }: StateTransition): string | undefined {
  return action?.transitionModal && prefixes[action.transitionModal] + state;
}

export function isTransitionHash(hash: string): boolean {
  return Object.values(prefixes).some((prefix) => hash.startsWith(prefix));
}

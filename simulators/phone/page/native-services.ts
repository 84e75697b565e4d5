import type { PhoneShell } from '#src/platform/phone-shell';

/** Answers once with the promise that it returns, or as often as it likes through `report`. */
type NativeAction = (args: unknown[], report: (answer: unknown) => void) => unknown;

/** The phone's side of native calls: the app's own plugins by service and action. */
export function createNativeCalls(
  services: Record<string, Record<string, NativeAction>>,
): PhoneShell['exec'] {
  return (onSuccess, onError, service, action, args) => {
    const actions = Object.hasOwn(services, service) ? services[service] : undefined;
    const run = actions && Object.hasOwn(actions, action) ? actions[action] : undefined;
    if (!run) {
      onError(`There is no action "${action}" of "${service}"`);
      return;
    }
    const answer = run(args, onSuccess);
    if (answer instanceof Promise) answer.then(onSuccess, (error: Error) => onError(error.message));
  };
}

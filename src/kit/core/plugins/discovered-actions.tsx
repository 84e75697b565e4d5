import { useEffect, useRef, useState } from 'react';
import { MountedContent } from './mounted-content';
import type { PluginActionsController, RuntimeActionConfig } from './plugin-actions-controller';
import { registerWhileShown } from './register-while-shown';

type OnActionRegistered = PluginActionsController['internalMembers']['onActionRegistered'];

const noActions: readonly RuntimeActionConfig[] = [];

/** Makes a hook that gives a message the actions which scripts outside the kit add to its kind. */
export function createUseDiscoveredActions(onActionRegistered: OnActionRegistered) {
  // biome-ignore lint/correctness/noComponentHookFactories: made once for each kind of message.
  return function useDiscoveredActions(type: string) {
    const [actions, setActions] = useState(noActions);
    const headerRef = useRef<HTMLDivElement>(null);
    const contentRef = useRef<HTMLDivElement>(null);

    useEffect(
      () =>
        registerWhileShown(() =>
          onActionRegistered((found) => setActions(found.length > 0 ? found : noActions)),
        ),
      [],
    );

    const context = { type, headerRef, contentRef };
    const discoveredActions = actions.map((action) => (
      <MountedContent
        key={`${action.id}-${type}`}
        mountContent={(container) => action.mountContent(container, context)}
        unmountContent={(container) => action.unmountContent(container)}
      />
    ));
    return { discoveredActions, headerRef, contentRef };
  };
}

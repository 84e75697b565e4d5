import { type ReactNode, useEffect, useRef, useState } from 'react';
import { useUpdateEffect } from '../hooks/use-update-effect';
import { callScript } from '../registration/call-script';
import type {
  PluginContentReplacerController,
  ReplacementApi,
  ReplacerHandle,
} from './plugin-content-replacer-controller';
import { registerWhileShown } from './register-while-shown';

type OnContentRegistered = PluginContentReplacerController['internalMembers']['onContentRegistered'];

/** What of a message's header or content is shown: it, nothing, or what took its place. */
export type ReplacementType = 'original' | 'remove' | 'replaced';

interface MessageContent {
  type: string;
  header: ReactNode;
  children: ReactNode;
}

/** Makes a hook through which a script outside the kit can take over the texts of one kind of message. */
export function createUseDiscoveredContent(
  name: 'alert' | 'flash',
  onContentRegistered: OnContentRegistered,
) {
  const offerWhileShown: OnContentRegistered = (listener) =>
    registerWhileShown(() => onContentRegistered(listener));

  // biome-ignore lint/correctness/noComponentHookFactories: made once for each kind of message.
  return function useDiscoveredContent({ type, header, children }: MessageContent) {
    const headerRef = useRef<HTMLDivElement>(null);
    const contentRef = useRef<HTMLDivElement>(null);
    const replacementHeaderRef = useRef<HTMLDivElement>(null);
    const replacementContentRef = useRef<HTMLDivElement>(null);
    const [headerReplacementType, setHeaderReplacementType] = useState<ReplacementType>('original');
    const [contentReplacementType, setContentReplacementType] = useState<ReplacementType>('original');
    const replacer = useRef<ReplacerHandle>(undefined);

    useEffect(
      () =>
        offerWhileShown((provider) => {
          const replacementHeaderContainer = replacementHeaderRef.current;
          const replacementContentContainer = replacementContentRef.current;
          let isMounted = true;

          function change(method: keyof ReplacementApi, run: () => void) {
            if (isMounted) return run();
            console.warn(
              `[KelvraUi] [Runtime ${name} content] \`${method}\` called after component unmounted`,
            );
          }
          function showOriginal() {
            setHeaderReplacementType('original');
            setContentReplacementType('original');
          }
          const replacement: ReplacementApi = {
            hideHeader: () => change('hideHeader', () => setHeaderReplacementType('remove')),
            restoreHeader: () => change('restoreHeader', () => setHeaderReplacementType('original')),
            replaceHeader: (render) =>
              change('replaceHeader', () => {
                if (replacementHeaderContainer) render(replacementHeaderContainer);
                setHeaderReplacementType('replaced');
              }),
            hideContent: () => change('hideContent', () => setContentReplacementType('remove')),
            restoreContent: () => change('restoreContent', () => setContentReplacementType('original')),
            replaceContent: (render) =>
              change('replaceContent', () => {
                if (replacementContentContainer) render(replacementContentContainer);
                setContentReplacementType('replaced');
              }),
          };
          const handle = callScript(() => provider.runReplacer({ type, headerRef, contentRef }, replacement));
          replacer.current = handle;
          // It may have hidden the message before it failed.
          if (!handle) showOriginal();

          return () => {
            callScript(() => handle?.unmount({ replacementHeaderContainer, replacementContentContainer }));
            isMounted = false;
            replacer.current = undefined;
            // Or a message whose type changed would go on hiding texts that nothing replaces any more.
            showOriginal();
          };
        }),
      [type],
    );

    // Whatever the script returns must not be taken for the effect's clean-up.
    useUpdateEffect(() => void callScript(() => replacer.current?.update()), [type, header, children]);

    return {
      headerReplacementType,
      contentReplacementType,
      headerRef,
      replacementHeaderRef,
      contentRef,
      replacementContentRef,
    };
  };
}

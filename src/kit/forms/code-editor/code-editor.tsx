/*
 * Frames the outside editor and picks one of three views: a spinner while it loads, the editor
 * body once a module is there, or an error with a recovery link. Loading wins even if a module is
 * already present. The frame keeps what must outlast a switch between these views, namely the
 * height and the ref of the element that takes the focus, and hands both to the body. The public
 * component adds its registration and passes everything on to the internal one.
 */
import { clsx } from 'clsx';
import { type Ref, useRef } from 'react';
import { useKitI18n } from '#src/kit/core/contexts/kit-text';
import { type ComponentEventHandler, emitEvent } from '#src/kit/core/events/component-event';
import { useControlledState } from '#src/kit/core/hooks/use-controlled-state';
import { type Focusable, useFocusForwarding } from '#src/kit/core/hooks/use-refs';
import { LiveAnnouncer } from '#src/kit/core/live-region/live-announcer';
import { isVisualRefresh } from '#src/kit/core/looks/visual-refresh';
import {
  type InternalRootProps,
  pickRootProps,
  type RootProps,
  setDisplayName,
} from '#src/kit/core/registration/root-props';
import { useComponentRegistration } from '#src/kit/core/registration/use-component-registration';
import { InternalIcon } from '#src/kit/display/icon/icon';
import { InternalSpinner } from '#src/kit/display/status/spinner/spinner';
import { InternalLink, type LinkProps } from '#src/kit/display/text/link/link';
import styles from './code-editor.module.css';
import { EditorBody, type EditorBodyProps, type EditorBodyTexts } from './editor-body';
import type { CodeEditorModule } from './editor-module';

export interface CodeEditorProps extends RootProps, EditorBodyProps {
  /** Its `focus` leads to the editor as a whole; the enter key leads on to the text. */
  ref?: Ref<Focusable>;
  /** The outside editor, which the owner loads. Without it the editor says that it couldn't be loaded. */
  editorModule?: CodeEditorModule | null;
  loading?: boolean;
  /** In px, of the text alone. The editor keeps it itself unless it is given from the start. */
  editorContentHeight?: number;
  i18nStrings?: EditorBodyTexts & {
    loadingState?: string;
    errorState?: string;
    errorStateRecovery?: string;
  };
  onEditorContentResize?: ComponentEventHandler<{ height: number }>;
  /** The user wants the outside editor to be loaded once more. */
  onRecoveryClick?: ComponentEventHandler;
}

/** Lets the user edit source text, in an outside editor that the owner loads when it is needed. */
export function CodeEditor(props: CodeEditorProps) {
  const registration = useComponentRegistration('CodeEditor', { props: { language: props.language } });
  // The registration is spread last, so what it returns wins over a prop of the same name.
  return <InternalCodeEditor {...props} {...registration} />;
}
setDisplayName(CodeEditor, 'CodeEditor');

/** In px. */
const DEFAULT_HEIGHT = 480;

function InternalCodeEditor({
  ref,
  editorModule,
  loading = false,
  editorContentHeight,
  onEditorContentResize,
  onRecoveryClick,
  __internalRootRef,
  ...props
}: CodeEditorProps & InternalRootProps) {
  // The class name is taken out to be merged with the editor's own below. Left in the spread, it
  // would be replaced by the later `className`.
  const { className, ...rootProps } = pickRootProps(props);
  // Filled only while the body is mounted. On the loading and error screens it is null, so a
  // forwarded focus has no element to reach.
  const container = useRef<HTMLDivElement>(null);
  useFocusForwarding(ref, container);
  // Kept here and not in the body, which is unmounted while `loading` is set, so a height that the
  // user has dragged survives a reload of the module.
  const [height, setHeight] = useControlledState(editorContentHeight, onEditorContentResize, DEFAULT_HEIGHT, {
    componentName: 'CodeEditor',
    controlledProp: 'editorContentHeight',
    changeHandler: 'onEditorContentResize',
  });

  return (
    <div
      {...rootProps}
      ref={__internalRootRef}
      className={clsx(className, styles['code-editor'], isVisualRefresh() && styles.refresh)}
    >
      {loading ? (
        <CodeEditorLoadingScreen {...props.i18nStrings} />
      ) : editorModule ? (
        <EditorBody
          {...props}
          editorModule={editorModule}
          container={container}
          height={height}
          onResize={(resized) => {
            // This call serves a height that the editor keeps itself. The event after it tells the
            // owner, who has to pass the height back if it is controlled.
            setHeight(resized);
            emitEvent(onEditorContentResize, { height: resized });
          }}
        />
      ) : (
        <CodeEditorErrorScreen
          {...props.i18nStrings}
          onRecoveryClick={() => emitEvent(onRecoveryClick, null)}
        />
      )}
    </div>
  );
}

/**
 * The one text serves both the eye and the live region, so it is written only once.
 */
export function CodeEditorLoadingScreen({ loadingState }: { loadingState?: string }) {
  const i18n = useKitI18n('code-editor');
  return (
    <div className={styles.screen}>
      <InternalSpinner />
      &nbsp;
      <LiveAnnouncer visible>{i18n('i18nStrings.loadingState', loadingState)}</LiveAnnouncer>
    </div>
  );
}

interface CodeEditorErrorScreenProps {
  errorState?: string;
  errorStateRecovery?: string;
  onRecoveryClick: LinkProps['onFollow'];
}

/**
 * The link only reports that it was followed. The screen stays until the owner sets `loading` or
 * passes a module.
 */
export function CodeEditorErrorScreen(props: CodeEditorErrorScreenProps) {
  const i18n = useKitI18n('code-editor');
  return (
    <div className={clsx(styles.screen, styles['screen-error'])}>
      <InternalIcon name="status-negative" variant="error" />
      &nbsp;
      {i18n('i18nStrings.errorState', props.errorState)}
      &nbsp;
      <InternalLink variant="recovery" onFollow={props.onRecoveryClick}>
        {i18n('i18nStrings.errorStateRecovery', props.errorStateRecovery)}
      </InternalLink>
    </div>
  );
}

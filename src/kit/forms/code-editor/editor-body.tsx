/*
 * Joins the outside editor to React. The instance draws into the container, while the component
 * holds the cursor, the annotations and the open pane as state and renders the status bar, the
 * pane and the preferences dialog from them. Props flow in through hooks and effects that copy
 * them into the instance; its listeners bring news back, which either sets state or goes to the
 * owner as an event. The instance may not exist yet, so calls on it are optional here. Text,
 * height and preferences stay with the caller, and changes to them are only reported.
 */
import { type RefObject, useEffect, useLayoutEffect, useMemo, useRef, useState } from 'react';
import { type FormFieldControl, useFormFieldContext } from '#src/kit/core/contexts/form-field';
import { useKitI18n } from '#src/kit/core/contexts/kit-text';
import { useSizeObserver } from '#src/kit/core/dom/use-size-observer';
import { type ComponentEventHandler, emitEvent } from '#src/kit/core/events/component-event';
import { KeyCodes } from '#src/kit/core/events/keys';
import { getFocusHolder } from '#src/kit/core/focus/focus-holder';
import { useDebounceCallback } from '#src/kit/core/hooks/use-debounce-callback';
import { usePrefixedId } from '#src/kit/core/hooks/use-ids';
import { useColorMode } from '#src/kit/core/looks/mode-classes';
import type { ModalPlacementProps } from '#src/kit/display/panels/modal/modal-portal';
import { keepEqual } from '#src/shared/keep-equal';
import { useEventCallback } from '#src/shared/use-event-callback';
import { type AnnotationChoice, AnnotationsPane, type AnnotationType } from './annotations-pane';
import styles from './editor-body.module.css';
import type { CodeEditorAnnotation, CodeEditorModule, EditorPosition } from './editor-module';
import { getLanguageLabel } from './languages';
import { type CodeEditorPreferences, CodeEditorPreferencesModal } from './preferences-modal';
import { ResizableBox } from './resizable-box';
import { CodeEditorStatusBar, getTabId } from './status-bar';
import { type CodeEditorThemes, getDefaultCodeEditorTheme } from './themes';
import { toThemeName, useCodeEditorInstance } from './use-code-editor-instance';
import { useEditorText } from './use-editor-text';
import type { CursorPositionText } from './use-position-text';
import { useTextAreaNames } from './use-text-area-names';

export interface EditorBodyTexts {
  editorGroupAriaLabel?: string;
  statusBarGroupAriaLabel?: string;
  cursorPosition?: CursorPositionText;
  errorsTab?: string;
  warningsTab?: string;
  preferencesButtonAriaLabel?: string;
  paneCloseButtonAriaLabel?: string;
  preferencesModalHeader?: string;
  preferencesModalCancel?: string;
  preferencesModalConfirm?: string;
  preferencesModalWrapLines?: string;
  preferencesModalTheme?: string;
  preferencesModalLightThemes?: string;
  preferencesModalDarkThemes?: string;
  /**
   * This text and the two after it reach the dialog as given, without the lookup that the dialog's
   * other texts go through.
   */
  preferencesModalThemeFilteringAriaLabel?: string;
  preferencesModalThemeFilteringClearAriaLabel?: string;
  preferencesModalThemeFilteringPlaceholder?: string;
}

/** What a code editor needs once the outside editor is loaded. */
export interface EditorBodyProps
  extends Omit<ModalPlacementProps, 'modalRoot'>,
    Omit<FormFieldControl, 'invalid' | 'warning'> {
  /** The text, which the owner keeps. */
  value?: string;
  /** One of `CODE_EDITOR_LANGUAGES`, or another that the outside editor has. */
  language?: string;
  /**
   * Takes the place of the label that would be looked up for `language`.
   */
  languageLabel?: string;
  preferences?: CodeEditorPreferences;
  /** Those that the user can choose from. */
  themes?: CodeEditorThemes;
  ariaLabel?: string;
  i18nStrings?: EditorBodyTexts;
  onChange?: ComponentEventHandler<{ value: string }>;
  /** Called once for a burst of changes. */
  onDelayedChange?: ComponentEventHandler<{ value: string }>;
  /** Told what is wrong with the text, at first and whenever that has changed. */
  onValidate?: ComponentEventHandler<{ annotations: readonly CodeEditorAnnotation[] }>;
  /** The preferences hold once the owner passes them back. */
  onPreferencesChange?: ComponentEventHandler<Required<CodeEditorPreferences>>;
}

interface InternalEditorBodyProps extends EditorBodyProps {
  editorModule: CodeEditorModule;
  /** Takes the focus before the text does. */
  container: RefObject<HTMLDivElement | null>;
  /** In px. */
  height: number;
  /**
   * Gets heights that the box has already held to the minimum.
   */
  onResize(height: number): void;
}

/** In px. */
const MIN_HEIGHT = 20;

export function EditorBody({
  editorModule,
  container,
  height,
  value = '',
  language,
  preferences,
  themes,
  i18nStrings,
  ...props
}: InternalEditorBodyProps) {
  const i18n = useKitI18n('code-editor');
  // The position text is left out because it has a type of its own and goes to the status bar and
  // the pane as it is.
  const getText = (name: Exclude<keyof EditorBodyTexts, 'cursorPosition'>) =>
    i18n(`i18nStrings.${name}`, i18nStrings?.[name]);

  // A stand at the very start of the text, until a new instance reports its cursor during the
  // setup.
  const [cursor, setCursor] = useState<EditorPosition>({ row: 0, column: 0 });
  // Holds no infos, since the setup takes those out before it reports.
  const [annotations, setAnnotations] = useState<readonly CodeEditorAnnotation[]>([]);
  // Undefined while the pane is closed. A choice made in the status bar has only a type; one made
  // in the gutter also carries the annotation that was found there.
  const [choice, setChoice] = useState<AnnotationChoice>();
  const [isChoosingPreferences, setChoosingPreferences] = useState(false);
  const paneId = usePrefixedId('code-editor-pane');
  // The dialog starts its checkbox from the same default, so the two have to change together.
  const wrapLines = preferences?.wrapLines ?? true;
  const colorMode = useColorMode(container);
  // A theme in the preferences wins. Without one the default follows the colour mode, and changes
  // along with it.
  const theme = preferences?.theme ?? getDefaultCodeEditorTheme(colorMode, themes);

  // The theme passed here is the default of the light mode, whatever the mode in force. The effect
  // further down sets the right one as soon as the instance exists.
  const editor = useCodeEditorInstance(editorModule, container, {
    className: styles.editor,
    value,
    wrapLines,
    theme: getDefaultCodeEditorTheme('light', themes),
    // The focus goes to the group around the text. From there the tab key moves on through the
    // page, and the enter key leads back in.
    onExit: () => container.current?.focus(),
    onCursorMove: setCursor,
    onAnnotationsChange(fresh) {
      // An equal list keeps its former identity. Otherwise a repeated report with the same
      // findings would run the effect that tells the owner.
      setAnnotations((former) => keepEqual(former, fresh));
      // An empty pane would hold the focus for nothing.
      setChoice((former) => (fresh.some(({ type }) => type === former?.type) ? former : undefined));
    },
    // The setup passes on only an error or a warning, which is why the cast holds. A row with
    // neither gives undefined, and that closes the pane.
    onGutterSelect: (annotation) =>
      setChoice(annotation && { type: annotation.type as AnnotationType, annotation }),
  });

  // Replacing a selection is a removal and an insertion to the outside editor, thus two changes.
  // The debounce joins such a run into one event, which carries the last text.
  const emitDelayedChange = useDebounceCallback(
    (changed: string) => emitEvent(props.onDelayedChange, { value: changed }),
    0,
  );
  useEditorText(editor, value, (changed) => {
    emitEvent(props.onChange, { value: changed });
    emitDelayedChange(changed);
  });
  useTextAreaNames(editor, props.ariaLabel, useFormFieldContext(props));
  // The box can change its size without a change of the text, by dragging or with the page. The
  // lines could otherwise stay laid out for the former size.
  useSizeObserver(container, () => editor?.resize());
  // Depends on the instance too, because a new one has to be given the language again. For example
  // `python` becomes `ace/mode/python`, and no language gives `ace/mode/text`.
  useEffect(() => editor?.session.setMode(`ace/mode/${language ?? 'text'}`), [editor, language]);
  useEffect(() => editor?.setTheme(toThemeName(theme)), [editor, theme]);
  useEffect(() => editor?.session.setUseWrapMode(wrapLines), [editor, wrapLines]);

  // Reads the handler when it is called, so an owner that passes a new `onValidate` on each render
  // isn't told again for that.
  const reportAnnotations = useEventCallback(() => emitEvent(props.onValidate, { annotations }));
  // biome-ignore lint/correctness/useExhaustiveDependencies: the owner is told of other annotations only.
  useEffect(reportAnnotations, [annotations]);

  // Feeds both the counts in the status bar and the list in the pane, so the two can't disagree.
  // An annotation of another type goes into neither list.
  const byType = useMemo(
    () => ({
      error: annotations.filter(({ type }) => type === 'error'),
      warning: annotations.filter(({ type }) => type === 'warning'),
    }),
    [annotations],
  );
  const status = useRef<HTMLDivElement>(null);
  // Has no list of dependencies because any render may disable the tab that holds the focus. As a
  // layout effect it runs straight after the change to the page, while that tab can still be found
  // as the holder.
  useLayoutEffect(() => {
    const focused = getFocusHolder();
    // The tab whose last annotation has gone is disabled, and would drop the focus.
    if (focused?.matches(':disabled') && status.current?.contains(focused)) container.current?.focus();
  });
  const closePane = useEventCallback(() => setChoice(undefined));
  // Rows of annotations begin at 0 but `gotoLine` counts from 1, so row 4, column 2 becomes
  // `gotoLine(5, 2, false)`. An annotation without a place leads to the start of the text.
  const goToAnnotation = useEventCallback(({ row = 0, column = 0 }: CodeEditorAnnotation) => {
    editor?.focus();
    editor?.gotoLine(row + 1, column, false);
  });

  return (
    <>
      {/* Source text runs from left to right on every page. */}
      <div dir="ltr">
        <ResizableBox height={Math.max(height, MIN_HEIGHT)} minHeight={MIN_HEIGHT} onResize={props.onResize}>
          {/* biome-ignore lint/a11y/useSemanticElements: a set of fields would have a legend of its own. */}
          <div
            ref={container}
            className={styles.container}
            role="group"
            // biome-ignore lint/a11y/noNoninteractiveTabindex: the text, where the tab key writes, is entered from here.
            tabIndex={0}
            aria-label={getText('editorGroupAriaLabel')}
            onKeyDown={(event) => {
              // Keys pressed inside the text bubble up to here as well. Only enter on the group
              // itself may pass, or enter in the text would be taken for a wish to get into it.
              if (event.keyCode !== KeyCodes.enter || event.target !== event.currentTarget) return;
              // The key is used up by entering the text. Its default action could otherwise land
              // in the newly focused text as a line break, and elements further up could act on it
              // too.
              event.preventDefault();
              event.stopPropagation();
              editor?.focus();
            }}
          />
        </ResizableBox>
      </div>
      {/* biome-ignore lint/a11y/useSemanticElements: as above. */}
      <div
        ref={status}
        role="group"
        className={styles.status}
        aria-label={getText('statusBarGroupAriaLabel')}
      >
        <CodeEditorStatusBar
          languageLabel={props.languageLabel ?? getLanguageLabel(language)}
          cursor={cursor}
          cursorPosition={i18nStrings?.cursorPosition}
          errorsTab={getText('errorsTab')}
          warningsTab={getText('warningsTab')}
          preferencesButtonAriaLabel={getText('preferencesButtonAriaLabel')}
          counts={{ error: byType.error.length, warning: byType.warning.length }}
          shownType={choice?.type}
          paneId={paneId}
          onShow={(type) => setChoice(type && { type })}
          onPreferencesOpen={() => setChoosingPreferences(true)}
        />
        {choice && (
          <AnnotationsPane
            id={paneId}
            tabId={getTabId(paneId, choice.type)}
            choice={choice}
            annotations={byType[choice.type]}
            cursorPosition={i18nStrings?.cursorPosition}
            closeButtonAriaLabel={getText('paneCloseButtonAriaLabel')}
            onSelect={goToAnnotation}
            onClose={closePane}
          />
        )}
      </div>
      {isChoosingPreferences && (
        <CodeEditorPreferencesModal
          preferences={preferences}
          defaultTheme={theme}
          themes={themes}
          getModalRoot={props.getModalRoot}
          removeModalRoot={props.removeModalRoot}
          header={getText('preferencesModalHeader')}
          cancel={getText('preferencesModalCancel')}
          confirm={getText('preferencesModalConfirm')}
          wrapLines={getText('preferencesModalWrapLines')}
          theme={getText('preferencesModalTheme')}
          lightThemes={getText('preferencesModalLightThemes')}
          darkThemes={getText('preferencesModalDarkThemes')}
          themeFilteringAriaLabel={i18nStrings?.preferencesModalThemeFilteringAriaLabel}
          themeFilteringClearAriaLabel={i18nStrings?.preferencesModalThemeFilteringClearAriaLabel}
          themeFilteringPlaceholder={i18nStrings?.preferencesModalThemeFilteringPlaceholder}
          onConfirm={(confirmed) => {
            // The dialog closes whether or not the owner takes the preferences on. If it doesn't,
            // the next opening shows the former ones again.
            emitEvent(props.onPreferencesChange, confirmed);
            setChoosingPreferences(false);
          }}
          onDismiss={() => setChoosingPreferences(false)}
        />
      )}
    </>
  );
}

/*
 * Shows a dialog with a checkbox for wrapping lines and a select for the theme. Both controls
 * change a draft in local state, which starts from the preferences in force. Confirming hands the
 * whole draft to the caller, while dismissing reports only that. The themes on offer are the kit's
 * own, in a light and a dark group, cut down to those that the caller names.
 */
import { useMemo, useState } from 'react';
import { InternalButton } from '#src/kit/display/buttons/button/button';
import { type ModalPlacementProps, ModalPortal } from '#src/kit/display/panels/modal/modal-portal';
import { InternalColumnLayout } from '#src/kit/layout/column-layout/column-layout';
import { InternalSpaceBetween } from '#src/kit/layout/space-between/space-between';
import { InternalSelect } from '../choosing/select/select';
import { InternalFormField } from '../field/form-field';
import { InternalCheckbox } from '../switches/checkbox/checkbox';
import styles from './preferences-modal.module.css';
import { CODE_EDITOR_THEMES, type CodeEditorThemes, DEFAULT_CODE_EDITOR_THEMES } from './themes';

export interface CodeEditorPreferences {
  /** Shows long lines in several rows. It is on unless it is turned off. */
  wrapLines?: boolean;
  /**
   * The `value` of a theme, not the label that the select shows.
   */
  theme?: string;
}

interface CodeEditorPreferencesModalProps extends Omit<ModalPlacementProps, 'modalRoot'> {
  preferences: CodeEditorPreferences | undefined;
  /** Shown as chosen while the preferences name none. */
  defaultTheme: string;
  themes?: CodeEditorThemes;
  header?: string;
  cancel?: string;
  confirm?: string;
  wrapLines?: string;
  theme?: string;
  lightThemes?: string;
  darkThemes?: string;
  themeFilteringAriaLabel?: string;
  themeFilteringClearAriaLabel?: string;
  themeFilteringPlaceholder?: string;
  /**
   * Gets both settings, also one that the user has left alone, so the caller can replace its
   * preferences without merging.
   */
  onConfirm(preferences: Required<CodeEditorPreferences>): void;
  /**
   * Serves the cancel button and the dialog's own way of closing alike. The caller has to unmount
   * the dialog, which is always visible while it is mounted.
   */
  onDismiss(): void;
}

/** Mounted while it is open, so that it always opens with the preferences in force. It changes none by itself. */
export function CodeEditorPreferencesModal({
  preferences,
  defaultTheme,
  themes = DEFAULT_CODE_EDITOR_THEMES,
  onConfirm,
  onDismiss,
  ...props
}: CodeEditorPreferencesModalProps) {
  // The initial values count at mount only, so preferences that change while the dialog is open
  // don't overwrite what the user is choosing.
  const [wrapLines, setWrapLines] = useState(preferences?.wrapLines ?? true);
  const [theme, setTheme] = useState(preferences?.theme ?? defaultTheme);
  // Taken out one by one because `props` is a new object on each render, and as a dependency it
  // would defeat the memo.
  const { lightThemes, darkThemes } = props;
  // The select keeps its place in the list as long as the options stay the same.
  const options = useMemo(
    () => [
      { label: lightThemes, options: getOffered('light', themes) },
      { label: darkThemes, options: getOffered('dark', themes) },
    ],
    [lightThemes, darkThemes, themes],
  );

  return (
    <ModalPortal
      visible
      size="medium"
      getModalRoot={props.getModalRoot}
      removeModalRoot={props.removeModalRoot}
      header={props.header}
      closeAriaLabel={props.cancel}
      onDismiss={onDismiss}
      footer={
        <div className={styles.footer}>
          <InternalSpaceBetween direction="horizontal" size="xs">
            <InternalButton formAction="none" onClick={onDismiss}>
              {props.cancel}
            </InternalButton>
            <InternalButton
              variant="primary"
              formAction="none"
              onClick={() => onConfirm({ wrapLines, theme })}
            >
              {props.confirm}
            </InternalButton>
          </InternalSpaceBetween>
        </div>
      }
    >
      <InternalColumnLayout columns={2} variant="text-grid">
        <InternalCheckbox checked={wrapLines} onChange={({ detail }) => setWrapLines(detail.checked)}>
          {props.wrapLines}
        </InternalCheckbox>
        <InternalFormField label={props.theme}>
          <InternalSelect
            selectedOption={findTheme(theme)}
            options={options}
            filteringType="auto"
            filteringAriaLabel={props.themeFilteringAriaLabel}
            filteringClearAriaLabel={props.themeFilteringClearAriaLabel}
            filteringPlaceholder={props.themeFilteringPlaceholder}
            onChange={({ detail }) => setTheme(detail.selectedOption.value)}
          />
        </InternalFormField>
      </InternalColumnLayout>
    </ModalPortal>
  );
}

/**
 * Filters the kit's list instead of walking the caller's, so order and labels are the kit's and an
 * unknown name is dropped. If the kit has a, b and c and the caller names c, x and a, the result
 * is a and c.
 */
function getOffered(colorMode: keyof CodeEditorThemes, themes: CodeEditorThemes) {
  return CODE_EDITOR_THEMES[colorMode].filter(({ value }) => themes[colorMode].includes(value));
}

/** Also one that isn't offered, when it is in force. */
function findTheme(theme: string) {
  // Gives undefined for a theme that the kit doesn't list. The draft still holds its name, and
  // confirming passes it on unchanged.
  return [...CODE_EDITOR_THEMES.light, ...CODE_EDITOR_THEMES.dark].find(({ value }) => value === theme);
}

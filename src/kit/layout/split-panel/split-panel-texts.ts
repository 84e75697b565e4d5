/*
 * Resolves the split panel's texts. One list of names yields both the type and the lookup, so a
 * new text is added there.
 */
import { useKitI18n } from '#src/kit/core/contexts/kit-text';

const textNames = [
  'closeButtonAriaLabel',
  'openButtonAriaLabel',
  'resizeHandleAriaLabel',
  'preferencesTitle',
  'preferencesConfirm',
  'preferencesCancel',
  'preferencesPositionLabel',
  'preferencesPositionDescription',
  'preferencesPositionBottom',
  'preferencesPositionSide',
] as const;

export type SplitPanelTexts = Partial<Record<(typeof textNames)[number], string>>;

export function useSplitPanelTexts(given: SplitPanelTexts = {}): SplitPanelTexts {
  const i18n = useKitI18n('split-panel');
  // For instance, "preferencesTitle" is looked up as "i18nStrings.preferencesTitle", with the
  // caller's own text passed along.
  return Object.fromEntries(textNames.map((name) => [name, i18n(`i18nStrings.${name}`, given[name])]));
}

/*
 * Resolves the flashbar's texts by key, with the caller's text passed along to the kit's i18n
 * function.
 */
import { useKitI18n } from '#src/kit/core/contexts/kit-text';
import type { FlashIconLabels } from './flash';

export interface FlashbarTexts extends FlashIconLabels {
  ariaLabel?: string;
  /** The heading of a stack. */
  notificationBarText?: string;
  /** Names the button that expands and collapses a stack. */
  notificationBarAriaLabel?: string;
}

const iconLabelNames = [
  'errorIconAriaLabel',
  'warningIconAriaLabel',
  'successIconAriaLabel',
  'infoIconAriaLabel',
  'inProgressIconAriaLabel',
] as const;

export function useFlashbarTexts(given: FlashbarTexts | undefined) {
  const i18n = useKitI18n('flashbar');
  const getText = (name: keyof FlashbarTexts) => i18n(`i18nStrings.${name}`, given?.[name]);
  // The icon labels are resolved together, because a message needs them as one plain object; the
  // other texts are fetched by name through getText.
  const iconLabels: FlashIconLabels = Object.fromEntries(iconLabelNames.map((name) => [name, getText(name)]));
  return { getText, iconLabels };
}

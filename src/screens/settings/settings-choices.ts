import { t } from 'i18next';
import { supportedLanguages } from '#src/shared/locales';
import { preferenceLabelKeys, type UserPreferences } from '#src/shared/user-preferences';

export type UserSettingKey = keyof UserPreferences;

const units = { lengthUnit: ['inch', 'mm'], temperatureUnit: ['fahrenheit', 'celsius'] } as const;

/** A language goes by its own name, so that it can be found from every other. */
export function choicesOf(key: UserSettingKey): { value: string; label: string; lang?: string }[] {
  return key === 'language'
    ? Object.entries(supportedLanguages).map(([value, label]) => ({ value, label, lang: value }))
    : units[key].map((value) => ({ value, label: t(preferenceLabelKeys[value]) }));
}

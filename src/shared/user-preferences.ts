import { defaultLanguage, type Language, normalizeLocale } from './locales';
import type { LengthUnit, TemperatureUnit } from './units';

/** How a user wants the program to speak and measure. */
export interface UserPreferences {
  language: Language;
  temperatureUnit: TemperatureUnit;
  lengthUnit: LengthUnit;
}

export const defaultUserPreferences: UserPreferences = {
  language: defaultLanguage,
  temperatureUnit: 'celsius',
  lengthUnit: 'mm',
};

/** The units of a locale. The language is always the default one: callers set their own. */
export function defaultUserPreferencesFor(locale?: string): UserPreferences {
  return normalizeLocale(locale ?? '') === 'en-US'
    ? { ...defaultUserPreferences, temperatureUnit: 'fahrenheit', lengthUnit: 'inch' }
    : defaultUserPreferences;
}

/** Only the preferences that an object holds, out of all that it may hold beside them. */
export function pickUserSettings(settings: Partial<UserPreferences> = {}): Partial<UserPreferences> {
  const { language, temperatureUnit, lengthUnit } = settings;
  return {
    ...(language && { language }),
    ...(temperatureUnit && { temperatureUnit }),
    ...(lengthUnit && { lengthUnit }),
  };
}

/** Keys of the texts that name a setting or its value. A language is named by `supportedLanguages`. */
export const preferenceLabelKeys: Record<keyof UserPreferences | TemperatureUnit | LengthUnit, string> = {
  language: 'settings.general.language.title',
  lengthUnit: 'settings.measurements.vibration_unit.title',
  temperatureUnit: 'settings.measurements.temperature_unit.title',
  inch: 'settings.measurements.vibration_unit.inches',
  mm: 'settings.measurements.vibration_unit.mm',
  fahrenheit: 'settings.measurements.temperature_unit.fahrenheit',
  celsius: 'settings.measurements.temperature_unit.celsius',
};

/*
 * Words the messages that follow an attempt to save settings. A single change is told with its old
 * and new value, several are joined into a list, and a failure names the language. The wording
 * depends on the language in use at the moment of the call.
 */
import i18next, { t } from 'i18next';
import { defaultLanguage } from '#src/shared/locales';
import { preferenceLabelKeys, type UserPreferences } from '#src/shared/user-preferences';
import { showError, showSuccess } from '#src/store/flash-messages';
import { choicesOf, type UserSettingKey } from './settings-choices';

const flashDuration = 6000;

export function showSettingsSavedFlash(current: UserPreferences, changes: Partial<UserPreferences>) {
  const keys = Object.keys(changes) as UserSettingKey[];
  const labels = keys.map((key) => t(preferenceLabelKeys[key]));
  const [key] = keys;
  // For example, a change of lengthUnit from mm to inch gives the label of each as from and to.
  // This needs the settings from before the change in current; otherwise both would read the same.
  if (key && keys.length === 1) {
    const textOf = (settings: Partial<UserPreferences>) =>
      choicesOf(key).find(({ value }) => value === settings[key])?.label;
    const args = { settingKey: labels[0], from: textOf(current), to: textOf(changes) };
    void showSuccess('settings.save.success_single_setting', args, flashDuration);
  } else {
    // Our English lists have no comma before "and".
    const list = new Intl.ListFormat(language() === defaultLanguage ? 'en-GB' : language());
    const changedSettings = withinSentence(list.format(labels));
    void showSuccess('settings.save.success_multiple_settings', { changedSettings }, flashDuration);
  }
}

/** Only a language can fail: its texts have to be fetched. */
export function showSettingsSaveFailedFlash() {
  const settingKey = withinSentence(t(preferenceLabelKeys.language));
  void showError('settings.save.failure', { settingKey }, flashDuration);
}

/** German nouns keep their capital letter. */
const withinSentence = (label: string) => (language() === 'de' ? label : label.toLowerCase());

/**
 * Read anew on each call, so a message shown after a switch of language follows the new one.
 */
const language = () => i18next.resolvedLanguage ?? defaultLanguage;

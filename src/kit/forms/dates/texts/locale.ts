/*
 * Settles on one locale by trying the given one, the page's language and the device's in turn,
 * skipping any that has an unsupported form.
 */
import { devWarnOnce } from '#src/kit/core/registration/dev-warnings';

/** The given locale, else the page's, else the device's. A bare language takes the device's region. */
export function resolveKitLocale(componentName: string, locale: string | null | undefined): string {
  const platform = getPlatformLocale();
  const wanted =
    checkLocale(componentName, locale) ||
    checkLocale(componentName, globalThis.document?.documentElement.lang);
  // On an en-GB device "en" becomes "en-GB", while "fr" and "en-US" stay as they are.
  return !wanted || (wanted.length === 2 && platform.startsWith(wanted)) ? platform : wanted;
}

/**
 * Asked of the platform once, then kept for as long as the module lives.
 */
let platformLocale: string | undefined;

function getPlatformLocale(): string {
  platformLocale ??= new Intl.DateTimeFormat().resolvedOptions().locale;
  return platformLocale;
}

function checkLocale(componentName: string, candidate: string | null | undefined): string {
  if (!candidate) return '';
  // Accepts the underscore form too: "de_DE" becomes "de-DE".
  const locale = candidate.replace(/^([a-z]{2})_/, '$1-');
  if (/^[a-z]{2}(-[A-Z]{2})?$/.test(locale)) return locale;
  devWarnOnce(
    componentName,
    `The locale "${candidate}" has neither the form "en" nor "en-US", and is ignored.`,
  );
  return '';
}

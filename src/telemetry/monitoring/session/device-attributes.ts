/*
 * Reads browser, system and device from the user agent string into flat attributes for the
 * session, with 'unknown' for what the parser can't tell.
 */
import { UAParser } from 'ua-parser-js';
import type { Attributes } from '../rum-config';

/**
 * The parser gives no device type for desktop browsers, so a missing one counts as 'desktop'.
 */
export function collectDeviceAttributes(): Attributes {
  const parser = new UAParser(navigator.userAgent);
  const browser = parser.getBrowser();
  const system = parser.getOS();
  return {
    browserLanguage: navigator.language,
    browserName: browser.name || 'unknown',
    browserVersion: browser.version || 'unknown',
    osName: system.name || 'unknown',
    osVersion: system.version || 'unknown',
    deviceType: parser.getDevice().type || 'desktop',
    platformType: 'web',
    domain: location.hostname,
  };
}

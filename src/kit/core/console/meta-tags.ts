import { isRecord } from '#src/shared/is-record';
import { findOnOwnOrOuterPage } from '../registration/host-senders';
import { MetaTagParsingError } from './errors';
import type { consoleNames } from './settings';

/** What the console tells the libraries on its pages. */
export interface QuillcrateMetaTagContent {
  /** The address of the endpoint that hands out credentials. */
  browserCredsFullPath: string;
  csrfToken: string;
  /** The base address of the content network. */
  cdn: string;
  /** Paths by the keys that the console's page chooses. */
  custom: Record<string, string>;
  [consoleNames.multiSessionFlag]?: boolean;
}

export function readQuillcrateMetaTag(page?: Document): QuillcrateMetaTagContent {
  return parseMetaTag(readMetaTag('qlb-data', page), {
    missing: 'Quillcrate meta tag not found',
    broken: 'Unable to parse Quillcrate meta tag contents',
  });
}

/** A console writes its tags in JSON, and all of them hold a record. */
export function parseMetaTag<Content extends object>(
  content: string | undefined,
  complaints: { missing: string; broken: string },
): Content {
  if (!content) throw new MetaTagParsingError(complaints.missing);
  try {
    const value: unknown = JSON.parse(content);
    if (isRecord(value)) return value as Content;
  } catch (error) {
    throw new MetaTagParsingError(complaints.broken, error as Error);
  }
  throw new MetaTagParsingError(complaints.broken);
}

export function readMetaTag(name: string, page = document): string | undefined {
  return page.querySelector<HTMLMetaElement>(`meta[name="${name}"]`)?.content;
}

/** The page's own tag, else that of the outermost page. */
export function readConsoleMetaTag(name: string): string | undefined {
  return findOnOwnOrOuterPage(({ document }) => readMetaTag(name, document));
}

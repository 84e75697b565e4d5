/*
 * Holds the themes of the code editor as two tables, one for each colour mode, and derives the
 * rest from them. The select options are built from the tables once, when the module loads, and
 * the default lists are built from those options, so a theme added to a table reaches both. The
 * function at the end picks the theme for a colour mode from the list that a caller offers.
 */
import type { SelectOption } from '../choosing/options/option-model';

/** The values of the themes that are offered for each colour mode. */
export interface CodeEditorThemes {
  light: readonly string[];
  dark: readonly string[];
}

/** Those named after the kit aren't part of the editor: a page that has them offers them by its own list. */
const own = { light: 'fennick', dark: 'fennick_dark' };

/**
 * Each key is both the option's value and the last part of the editor's theme path: `dawn` becomes
 * `ace/theme/dawn`. The options keep the order of the entries.
 */
const labels = {
  light: {
    chrome: 'Chrome',
    clouds: 'Clouds',
    crimson_editor: 'Crimson Editor',
    dawn: 'Dawn',
    dreamweaver: 'Dreamweaver',
    eclipse: 'Eclipse',
    github: 'GitHub',
    iplastic: 'IPlastic',
    solarized_light: 'Solarized Light',
    textmate: 'TextMate',
    tomorrow: 'Tomorrow',
    xcode: 'Xcode',
    kuroir: 'Kuroir',
    katzenmilch: 'KatzenMilch',
    sqlserver: 'SQL Server',
    [own.light]: 'Fennick',
  },
  dark: {
    ambiance: 'Ambiance',
    chaos: 'Chaos',
    clouds_midnight: 'Clouds Midnight',
    dracula: 'Dracula',
    cobalt: 'Cobalt',
    gruvbox: 'Gruvbox',
    gob: 'Green on Black',
    idle_fingers: 'idle Fingers',
    kr_theme: 'krTheme',
    merbivore: 'Merbivore',
    merbivore_soft: 'Merbivore Soft',
    mono_industrial: 'Mono Industrial',
    monokai: 'Monokai',
    nord_dark: 'Nord Dark',
    pastel_on_dark: 'Pastel on dark',
    solarized_dark: 'Solarized Dark',
    terminal: 'Terminal',
    tomorrow_night: 'Tomorrow Night',
    tomorrow_night_blue: 'Tomorrow Night Blue',
    tomorrow_night_bright: 'Tomorrow Night Bright',
    tomorrow_night_eighties: 'Tomorrow Night 80s',
    twilight: 'Twilight',
    vibrant_ink: 'Vibrant Ink',
    [own.dark]: 'Fennick Dark',
  },
};

const toOptions = (group: Record<string, string>): SelectOption[] =>
  Object.entries(group).map(([value, label]) => ({ value, label }));

/**
 * These hold the kit's own two as well, unlike the default lists below.
 */
export const CODE_EDITOR_THEMES = { light: toOptions(labels.light), dark: toOptions(labels.dark) };

/** Offered where the caller names none. */
export const DEFAULT_CODE_EDITOR_THEMES: CodeEditorThemes = {
  light: CODE_EDITOR_THEMES.light.map(({ value }) => value).filter((value) => value !== own.light),
  dark: CODE_EDITOR_THEMES.dark.map(({ value }) => value).filter((value) => value !== own.dark),
};

export function getDefaultCodeEditorTheme(
  colorMode: 'light' | 'dark',
  themes: CodeEditorThemes | undefined,
): string {
  // Where the own theme stands in the list doesn't matter: light with `['dawn', 'fennick']` gives
  // `fennick`. Without a list the test is undefined, and the line below decides.
  if (themes?.[colorMode].includes(own[colorMode])) return own[colorMode];
  return colorMode === 'light' ? 'dawn' : 'tomorrow_night_bright';
}

/**
 * Derives from one list of names both the CSS custom properties that components set and the types
 * of their keys. A name yields a camel-case key and a property with prefix and suffix, once at run
 * time and once in the types, so a misspelt key does not compile. The list has to stay `as const`,
 * or the literal names are lost to the types. The sticky offsets at the end stand apart from it
 * and carry no suffix.
 */
export const customPropertyNames = [
  'max-content-width',
  'min-content-width',
  'breadcrumbs-gap',
  'content-gap-left',
  'content-gap-right',
  'content-height',
  'content-layout-default-horizontal-padding',
  'content-layout-max-content-width',
  'content-layout-main-gap',
  'default-max-content-width',
  'default-min-content-width',
  'drawer-size',
  'footer-height',
  'header-gap',
  'header-height',
  'layout-width',
  'main-gap',
  'main-offset-left',
  'main-template-rows',
  'mobile-bar-height',
  'notifications-height',
  'offset-top',
  'overlap-height',
  'navigation-width',
  'split-panel-reported-header-size',
  'split-panel-reported-size',
  'split-panel-height',
  'split-panel-min-width',
  'split-panel-max-width',
  'tools-max-width',
  'tools-width',
  'tools-animation-starting-opacity',
  'content-scroll-margin',
  'flashbar-stack-depth',
  'flashbar-stack-index',
  'flashbar-sticky-bottom-margin',
  'stacked-notifications-bottom-margin',
  'stacked-notifications-default-bottom-margin',
  'dropdown-default-max-width',
  'spinner-rotator-from',
  'spinner-rotator-to',
  'spinner-line-left-from',
  'spinner-line-left-to',
  'spinner-line-right-from',
  'spinner-line-right-to',
  'slider-label-count',
  'slider-tick-count',
  'slider-reference-column',
  'slider-next-reference-column',
  'slider-max-start',
  'slider-min-end',
  'slider-range-inline-size',
  'slider-tooltip-position',
  'toggles-left-width',
  'toggles-right-width',
  'prompt-input-max-rows',
  'prompt-input-scroll-height',
] as const;

/**
 * Works from hyphen to hyphen: 'footer-height' splits into 'footer' and 'height', and the
 * converted rest is capitalised to give 'footerHeight'. It has to agree with `toKey` below, since
 * a cast joins the two.
 */
type CamelCase<Name extends string> = Name extends `${infer First}-${infer Rest}`
  ? `${First}${Capitalize<CamelCase<Rest>>}`
  : Name;

/**
 * The suffix is written here and again in the call below. Both have to change together, because
 * the cast hides a difference.
 */
type PropertyName = `--kelvraui-${(typeof customPropertyNames)[number]}-g964ok`;

/**
 * The style properties through which components hand measured values to their style sheets. Keys are the names
 * in camel case. The suffix keeps two builds of the kit on one page apart.
 */
export const CSS_CUSTOM_PROPERTIES = toCustomProperties(customPropertyNames, 'g964ok') as Readonly<
  Record<CamelCase<(typeof customPropertyNames)[number]>, PropertyName>
>;

/**
 * Given 'drawer-size' and the suffix 'x1', it returns `drawerSize` with the value
 * '--kelvraui-drawer-size-x1'. As a function declaration it is hoisted, which lets the constant
 * above call it.
 */
export function toCustomProperties(names: readonly string[], suffix: string): Record<string, string> {
  const toKey = (name: string) => name.replace(/-(\w)/g, (_, letter: string) => letter.toUpperCase());
  return Object.fromEntries(names.map((name) => [toKey(name), `--kelvraui-${name}-${suffix}`]));
}

/** Set by the application layout: how far from the page's edges sticky content stops. */
export const STICKY_OFFSET_VARIABLES = {
  top: '--kelvraui-sticky-vertical-top-offset',
  bottom: '--kelvraui-sticky-vertical-bottom-offset',
} as const;

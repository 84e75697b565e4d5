/** Where a host console reads a text from: a selector, or a selector below a known root. */
type AnalyticsLabel =
  | string
  | { root: 'self' | 'component' | 'body'; selector?: string | readonly string[] }
  | { rootSelector: string };

/** Describes an element to a host console's analytics: what it is, and what a user does with it. */
export interface AnalyticsMetadata {
  action?: string;
  detail?: Readonly<Record<string, AnalyticsLabel | undefined>>;
  component?: {
    name?: string;
    label?: AnalyticsLabel;
    properties?: Readonly<Record<string, string | undefined>>;
    innerContext?: Readonly<Record<string, AnalyticsLabel | undefined>>;
  };
}

const METADATA_ATTRIBUTE = 'data-analytics-metadata';

interface AnalyticsMetadataAttributes {
  [METADATA_ATTRIBUTE]?: string;
}

export function analyticsMetadataAttributes(metadata: AnalyticsMetadata): AnalyticsMetadataAttributes {
  return { [METADATA_ATTRIBUTE]: JSON.stringify(metadata) };
}

/** The record that a public component handed to its internal part among the other data attributes. */
export function copyAnalyticsMetadataAttribute(props: object): AnalyticsMetadataAttributes {
  return METADATA_ATTRIBUTE in props ? { [METADATA_ATTRIBUTE]: String(props[METADATA_ATTRIBUTE]) } : {};
}

/** Names the selector of the element that holds this element's label text. */
export function analyticsLabelAttribute(selector: string) {
  return { 'data-analytics-label': selector };
}

/** What the program tells about one use of a component, such as the flow that it belongs to. */
export type ComponentAnalytics = Readonly<Record<string, unknown>>;

interface ComponentAnalyticsProps<Analytics> {
  analyticsMetadata?: Analytics;
  __analyticsMetadata?: Analytics;
}

export function mergeAnalyticsMetadata<Analytics extends object = ComponentAnalytics>(
  props: ComponentAnalyticsProps<Analytics>,
): Partial<Analytics> {
  return { ...props.analyticsMetadata, ...props.__analyticsMetadata };
}

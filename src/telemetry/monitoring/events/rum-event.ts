/**
 * Fixes the names under which events are recorded, and the shape they have in the cache and on the
 * bus.
 */
const prefix = 'com.orvanta.rum.';

export const eventTypes = {
  sessionStart: `${prefix}session_start_event`,
  pageView: `${prefix}page_view_event`,
  navigation: `${prefix}performance_navigation_event`,
  resource: `${prefix}performance_resource_event`,
  largestContentfulPaint: `${prefix}largest_contentful_paint_event`,
  firstInputDelay: `${prefix}first_input_delay_event`,
  cumulativeLayoutShift: `${prefix}cumulative_layout_shift_event`,
  dom: `${prefix}dom_event`,
  jsError: `${prefix}js_error_event`,
  http: `${prefix}http_event`,
  trace: `${prefix}pathlyn_trace_event`,
};

/** Metadata and details are JSON texts in the cache, and objects on the bus. */
export interface RumEvent<Content = string> {
  id: string;
  /**
   * Becomes whole seconds when the data plane client serialises a batch.
   */
  timestamp: Date;
  type: string;
  metadata: Content;
  details: Content;
}

/**
 * The caller gives just type and details; the cache adds id, time and metadata.
 */
export type RecordEvent = (type: string, details: object) => void;

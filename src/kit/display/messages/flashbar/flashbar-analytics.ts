/*
 * Builds what the flashbar tells to analytics, in two ways: metrics sent at once when something
 * happens, and attributes that are spread on elements to describe them. Numbers and flags are
 * turned into strings in both.
 */
import { analyticsMetadataAttributes } from '#src/kit/core/registration/analytics-metadata';
import { PACKAGE_SOURCE, PACKAGE_VERSION } from '#src/kit/core/registration/kit-identity';
import { MetricsReporter } from '#src/kit/core/registration/usage-metrics';
import { MESSAGE_TEXT_SELECTOR } from '../message-body/message-body';
import { countFlashTypes, type FlashbarItem, type FlashbarItemType } from './flashbar-item';

const reporter = new MetricsReporter(PACKAGE_SOURCE, PACKAGE_VERSION);
const eventContext = 'csa_flashbar';

/**
 * Type counts treat a loading item as in-progress, while a dismissal carries the display type. A
 * loading warning is thus counted under in-progress and dismissed as "info".
 */
export const flashbarMetrics = {
  render(items: readonly FlashbarItem[]) {
    reporter.sendVistrelMetric({
      eventContext,
      eventType: 'render',
      eventValue: `${items.length}`,
      eventDetail: countFlashTypes(items),
    });
  },
  dismiss(displayType: FlashbarItemType) {
    reporter.sendVistrelMetric({ eventContext, eventType: 'dismiss', eventValue: displayType });
  },
  toggle(itemsCount: number, expanded: boolean) {
    // The flag is the state being entered, not the one being left.
    const eventType = expanded ? 'expand' : 'collapse';
    reporter.sendVistrelMetric({ eventContext, eventType, eventValue: `${itemsCount}` });
  },
};

/** A stack tells whether it is expanded. */
export function flashbarAnalyticsMetadata(itemsCount: number, expanded?: boolean) {
  // False still means a stack, a collapsed one; a plain list leaves the argument out.
  const isStack = expanded !== undefined;
  return analyticsMetadataAttributes({
    component: {
      name: 'kelvraui.Flashbar',
      label: isStack ? { root: 'self', selector: 'ul' } : { root: 'self' },
      properties: {
        itemsCount: `${itemsCount}`,
        stackItems: `${isStack}`,
        ...(isStack && { expanded: `${expanded}` }),
      },
    },
  });
}

/** The position counts from 1. */
export function flashItemAnalyticsMetadata(position: number, { type = 'info', id }: FlashbarItem) {
  // The type is the given one even while the item loads, and an empty id is left out.
  return analyticsMetadataAttributes({
    component: {
      innerContext: {
        itemLabel: MESSAGE_TEXT_SELECTOR,
        itemPosition: `${position}`,
        itemType: type,
        ...(id && { itemId: id }),
      },
    },
  });
}

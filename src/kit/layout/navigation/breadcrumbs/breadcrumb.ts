import type { emitCancelableEvent } from '#src/kit/core/events/component-event';

export interface Breadcrumb {
  text: string;
  href?: string;
}

type NativeEvent = Parameters<typeof emitCancelableEvent>[2];

/** What the parts of a group tell it. What its owner prevents is prevented in the browser too. */
export interface BreadcrumbHandlers {
  onClick(item: Breadcrumb, event: NativeEvent): void;
  onFollow(item: Breadcrumb, event: NativeEvent): void;
}

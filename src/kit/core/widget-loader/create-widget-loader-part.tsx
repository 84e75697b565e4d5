import { type ComponentType, useRef } from 'react';
import { useAppLayoutWidget } from './use-app-layout-widget';

interface WidgetPart<Props> {
  /** The name under which the widget publishes it. */
  partName: string;
  /** Shown when the widget can't be loaded. */
  Fallback: ComponentType<Props>;
  /** Shown while it loads; by default nothing. */
  Skeleton?: ComponentType<Props>;
}

/** Makes the component that shows one part of the page frame as the hosting console publishes it. */
export function createWidgetLoaderPart<Props extends object>({
  partName,
  Fallback,
  Skeleton,
}: WidgetPart<Props>): ComponentType<Props> {
  // biome-ignore lint/correctness/noComponentHookFactories: made once for each part.
  return function WidgetLoaderPart(props: Props) {
    const placeholder = useRef<HTMLDivElement>(null);
    const parts = useAppLayoutWidget(placeholder, { [partName]: Fallback });
    const Part = parts[partName] as ComponentType<Props> | undefined;
    return Part ? <Part {...props} /> : <div ref={placeholder}>{Skeleton && <Skeleton {...props} />}</div>;
  };
}

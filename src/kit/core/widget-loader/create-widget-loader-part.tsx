import { Component, type ComponentType, type ReactNode, useRef } from 'react';
import { useAppLayoutWidget } from './use-app-layout-widget';

interface WidgetPart<Props> {
  /** The name under which the widget publishes it. */
  partName: string;
  /** Shown when the widget can't be loaded, or this part of it can't be drawn. */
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
    if (!Part) return <div ref={placeholder}>{Skeleton && <Skeleton {...props} />}</div>;
    return (
      <PartBoundary fallback={<Fallback {...props} />}>
        <Part {...props} />
      </PartBoundary>
    );
  };
}

interface PartBoundaryProps {
  fallback: ReactNode;
  children: ReactNode;
}

/** A fault in what the console publishes must not take the whole page with it. */
class PartBoundary extends Component<PartBoundaryProps, { hasFailed: boolean }> {
  override state = { hasFailed: false };

  static getDerivedStateFromError() {
    return { hasFailed: true };
  }

  override render() {
    return this.state.hasFailed ? this.props.fallback : this.props.children;
  }
}

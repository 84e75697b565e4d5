import type { ComponentType } from 'react';
import { isVisualRefresh, readGlobalFlag } from '../looks/visual-refresh';

/**
 * Makes a component that a hosting console may replace by its own. Given the component that shows the console's, it
 * returns the one that chooses between the two at every render.
 */
export function createWidgetizedComponent<Props extends object>(Local: ComponentType<Props>) {
  return (Widget?: ComponentType<Props>): ComponentType<Props> =>
    function WidgetizedComponent(props: Props) {
      const isReplaced = isVisualRefresh() && Boolean(readGlobalFlag('appLayoutWidget'));
      const Shown = (isReplaced && Widget) || Local;
      return <Shown {...props} />;
    };
}

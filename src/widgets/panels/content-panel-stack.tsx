/*
 * Draws one panel for the header and below it one for each item that has something to show.
 */
import { Children, isValidElement, type ReactNode } from 'react';
import type { IconName } from '#src/kit/display/icon/icon';
import { ContentPanel } from './content-panel';

interface ContentPanelStackProps {
  header: ReactNode;
  iconName?: IconName;
  items: readonly ReactNode[];
  noMargin?: boolean;
  className?: string;
}

/** A title and a panel for each item, with no gaps between them. */
export function ContentPanelStack({
  header,
  iconName,
  items,
  noMargin = false,
  className,
}: ContentPanelStackProps) {
  // Leaves out null, undefined and booleans, so that the last panel is a visible one. Only that
  // one keeps its margin: of three items, 0 and 1 lose it.
  const shown = Children.toArray(items);
  return (
    <div className={className}>
      <ContentPanel title={header} iconName={iconName} noMargin />
      {shown.map((item, index) => (
        <ContentPanel
          key={isValidElement(item) ? item.key : index}
          noMargin={noMargin || index < shown.length - 1}
        >
          {item}
        </ContentPanel>
      ))}
    </div>
  );
}

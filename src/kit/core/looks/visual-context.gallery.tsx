/*
 * Shows the same set of components on the grounds of four visual contexts. One helper builds the
 * states, and the entry gives it a context name, a background and, for the top navigation, an
 * input as well.
 */
import type { ReactNode } from 'react';
import type { GalleryEntry } from '#gallery/gallery-entry';
import { Button } from '#src/kit/display/buttons/button/button';
import { Badge } from '#src/kit/display/status/badge/badge';
import { StatusIndicator } from '#src/kit/display/status/status-indicator/status-indicator';
import { Input } from '#src/kit/forms/text/input/input';
import { VisualContextScope } from './visual-context';

/**
 * Returns a function, so the markup is built only when a state is called for. The ground lies
 * inside the scope, and its colour variables therefore resolve with whatever values the context
 * gives them.
 */
function showOn(contextName: string, ground: string, field?: ReactNode) {
  return () => (
    <VisualContextScope contextName={contextName}>
      <div style={{ padding: 16, background: ground, color: 'var(--kelvraui-color-text-body)' }}>
        Sensor 4 is silent. <Button>Show</Button> <Button variant="link">Later</Button>{' '}
        <Button disabled>Pair</Button> <Button variant="icon" iconName="close" ariaLabel="Close" />
        <Badge>3 new</Badge> <Badge color="severity-low">Low</Badge>{' '}
        {(['success', 'warning', 'error', 'info'] as const).map((type) => (
          <StatusIndicator key={type} type={type}>
            {type}
          </StatusIndicator>
        ))}
        {field}
      </div>
    </VisualContextScope>
  );
}

/**
 * Name and background are separate arguments: nothing ties them together, so a state whose context
 * changes needs its ground changed by hand.
 */
const entry: GalleryEntry = {
  family: 'Basics',
  title: 'Visual contexts',
  states: {
    Alert: showOn('alert', 'var(--kelvraui-color-background-info)'),
    'Flash bar': showOn('flashbar', 'var(--kelvraui-color-primary)'),
    'Flash bar, warning': showOn('flashbar-warning', 'var(--kelvraui-color-background-flash-warning)'),
    'Top navigation': showOn(
      'top-navigation',
      'var(--kelvraui-color-background-inverted)',
      <Input ariaLabel="Site" value="North works" readOnly />,
    ),
  },
};

export default entry;

/*
 * Shows the alert by type, by its parts and by the room it gets. Most states come from show, which
 * takes a width and the props of one or more alerts and stacks them in a grid. The dark header is
 * written out by itself, as it needs a VisualContextScope around the alert.
 */
import type { GalleryEntry } from '#gallery/gallery-entry';
import { VisualContextScope } from '#src/kit/core/looks/visual-context';
import { Link } from '../../text/link/link';
import { Alert, type AlertProps } from './alert';

/**
 * One element serves many alerts, which React allows because an element is only a description.
 */
const text = (
  <>
    Two sensors did not answer for a day. <Link href="#/sensors">Show sensors</Link>
  </>
);

/**
 * The two labels stand before the spread, so a state can set its own. The width is capped at 100%,
 * so 800 shrinks in a narrower gallery.
 */
function show(inlineSize: number, ...alerts: AlertProps[]) {
  return () => (
    <div style={{ inlineSize, maxInlineSize: '100%', display: 'grid', gap: 12 }}>
      {alerts.map((props, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: they never change.
        <Alert key={index} statusIconAriaLabel={props.type ?? 'info'} dismissAriaLabel="Close" {...props}>
          {props.children ?? text}
        </Alert>
      ))}
    </div>
  );
}

const entry: GalleryEntry = {
  family: 'Messages',
  title: 'Alert',
  states: {
    Types: show(440, { type: 'info' }, { type: 'success' }, { type: 'warning' }, { type: 'error' }),
    'With header and closed by hand': show(
      440,
      { header: 'Silent sensors', type: 'warning', dismissible: true },
      { header: 'Silent sensors', type: 'error', dismissible: true },
    ),
    'With an action': show(
      800,
      { type: 'error', buttonText: 'Try again', dismissible: true },
      { header: 'Silent sensors', buttonText: 'Try again', dismissible: true },
    ),
    'With an action in little room': show(320, {
      header: 'Silent sensors',
      buttonText: 'Try again',
      dismissible: true,
    }),
    'Under a dark header': () => (
      <VisualContextScope contextName="content-header">
        <div style={{ padding: 16, background: 'var(--kelvraui-color-background-container)' }}>
          <Alert
            type="warning"
            header="Silent sensors"
            buttonText="Try again"
            dismissible
            dismissAriaLabel="Close"
          >
            {text}
          </Alert>
        </div>
      </VisualContextScope>
    ),
  },
};

export default entry;

/*
 * Shows the flashbar in the gallery in its different looks, from fixed lists to ones that change.
 * Fixed states come from a helper that wraps items in a box of a given width; their close buttons
 * have no handler, so nothing disappears. Two small components keep items in state, so that adding
 * and closing can be tried on a plain list and on a pile.
 */
import { useState } from 'react';
import type { GalleryEntry } from '#gallery/gallery-entry';
import { Button } from '../../buttons/button/button';
import { ProgressBar } from '../../status/progress-bar/progress-bar';
import { Box } from '../../text/box/box';
import { Link } from '../../text/link/link';
import { Flashbar, type FlashbarItem } from './flashbar';

const i18nStrings = {
  ariaLabel: 'Messages',
  errorIconAriaLabel: 'Error',
  warningIconAriaLabel: 'Warning',
  successIconAriaLabel: 'Success',
  infoIconAriaLabel: 'Info',
  inProgressIconAriaLabel: 'In progress',
};

/**
 * Returns a component and not an element, so the state is drawn when the gallery renders it. The
 * width is capped at that of the container.
 */
function show(inlineSize: number, items: FlashbarItem[]) {
  // The item is spread last, so it can override the close button and its label.
  const closable = items.map((item): FlashbarItem => ({ dismissible: true, dismissLabel: 'Close', ...item }));
  return () => (
    <div style={{ inlineSize, maxInlineSize: '100%' }}>
      <Flashbar items={closable} i18nStrings={i18nStrings} />
    </div>
  );
}

const text = (
  <>
    The gateway in hall 2 is offline. <Link href="#/gateways">Show gateways</Link>
  </>
);
const types = ['info', 'success', 'warning', 'error', 'in-progress'] as const;

function Changing() {
  const [items, setItems] = useState<FlashbarItem[]>([]);
  const add = () => {
    // The id lets the handler find the message again, and lets the flashbar animate the list and
    // tell old from new.
    const id = `${Date.now()}`;
    // Filters the list as it is at the time of closing. A handler that used the items from its own
    // render would bring back messages closed since, or lose newer ones.
    const onDismiss = () => setItems((shown) => shown.filter((item) => item.id !== id));
    const item: FlashbarItem = { id, content: 'Saved.', type: 'success', dismissible: true, onDismiss };
    // New messages go in front, because the first item stands on top.
    setItems((shown) => [{ ...item, dismissLabel: 'Close', ariaRole: 'status' }, ...shown]);
  };
  return (
    <div style={{ inlineSize: 440, maxInlineSize: '100%', display: 'grid', gap: 12, justifyItems: 'start' }}>
      <Button onClick={add}>Save</Button>
      <Flashbar items={items} i18nStrings={i18nStrings} />
    </div>
  );
}

const stackTexts = {
  ...i18nStrings,
  notificationBarText: 'Notifications',
  notificationBarAriaLabel: 'Show all notifications',
};

function Stack({ kinds }: { kinds: readonly FlashbarItem['type'][] }) {
  // The starting ids are "0", "1" and so on, which can't clash with the long clock values given to
  // messages added later.
  const [items, setItems] = useState(() => kinds.map((type, index) => ({ type, id: `${index}` })));
  const add = () => setItems((shown) => [{ type: 'success', id: `${Date.now()}` }, ...shown]);
  const close = (id: string) => setItems((shown) => shown.filter((item) => item.id !== id));
  return (
    <div style={{ inlineSize: 440, maxInlineSize: '100%' }}>
      <Box margin={{ bottom: 's' }}>
        <Button onClick={add}>Save</Button>
      </Box>
      <Flashbar
        stackItems
        i18nStrings={stackTexts}
        items={items.map((item) => ({
          ...item,
          content: item.type === 'success' ? 'Saved.' : text,
          dismissible: true,
          dismissLabel: 'Close',
          // Handlers are made on each render from the id, so the state holds nothing but types and
          // ids.
          onDismiss: () => close(item.id),
        }))}
      />
    </div>
  );
}

/**
 * The slice from 2 to 4 picks warning and error. The first pile has four colours among six items,
 * so it shows the cards at 0, 3, 4 and 5. In the second, "info" and "in-progress" are both blue,
 * so the one colour is filled up to three cards: 0, 1 and 2.
 */
const entry: GalleryEntry = {
  family: 'Messages',
  title: 'Flashbar',
  states: {
    Types: show(
      440,
      types.map((type) => ({ type, content: text })),
    ),
    'With header and action': show(
      800,
      types.slice(2, 4).map((type) => ({ type, header: 'Gateway', content: text, buttonText: 'Try again' })),
    ),
    'In little room': show(320, [
      { type: 'error', header: 'Gateway', content: text, buttonText: 'Try again' },
    ]),
    Loading: show(440, [
      { loading: true, content: 'Reading the sensor' },
      { content: <ProgressBar variant="flash" label="Uploading images" description="3 of 8" value={37} /> },
    ]),
    Changing,
    'On a pile': () => <Stack kinds={['error', 'error', 'error', 'success', 'warning', 'info']} />,
    'On a pile of one colour': () => <Stack kinds={['info', 'in-progress', 'info', 'info']} />,
  },
};

export default entry;

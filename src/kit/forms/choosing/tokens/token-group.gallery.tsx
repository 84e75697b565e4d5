/*
 * Shows the token group in its layouts and restrictions, and single tokens with an error or a
 * warning. The group states come from show, which binds props to a component that keeps the items,
 * so tokens can really be dismissed there.
 */
import { useState } from 'react';
import type { GalleryEntry } from '#gallery/gallery-entry';
import { compressor, machines } from '#gallery/sample-options';
import { Token } from './token';
import { TokenGroup, type TokenGroupProps } from './token-group';

const show =
  ({ items: initial = machines, ...props }: TokenGroupProps = {}) =>
  () => {
    // The items given are only the start. They are taken out of the other props, so the spread
    // can't bring dismissed ones back.
    const [items, setItems] = useState(initial);
    return (
      <div style={{ inlineSize: 300 }}>
        <TokenGroup
          i18nStrings={{ limitShowMore: 'Show more', limitShowFewer: 'Show fewer' }}
          {...props}
          items={items.map((item) => ({ ...item, dismissLabel: `Remove ${item.label}` }))}
          onDismiss={({ detail }) => setItems(items.filter((_, index) => index !== detail.itemIndex))}
        />
      </div>
    );
  };

const entry: GalleryEntry = {
  family: 'Forms',
  title: 'Token group',
  states: {
    Horizontal: show(),
    Vertical: show({ alignment: 'vertical', items: [compressor, { label: 'Ball mill', disabled: true }] }),
    Limited: show({ limit: 2 }),
    Inline: show({ alignment: 'inline', limit: 1 }),
    'Read-only': show({ readOnly: true }),
    // Messages belong to a single token, so Token is shown here without a group.
    Error: () => <Token errorText="The file is too large.">plan.png</Token>,
    Warning: () => <Token warningText="The picture is very small.">pump.png</Token>,
  },
};

export default entry;

/*
 * Makes a whole tile, image included, act as one radio button. The inner `RadioButton` gets no
 * `onChange`, so only the tile reports a choice. Clicks on the button, and those the browser makes
 * of arrow keys, bubble up to `choose`, which focuses the input and emits the value. Handing
 * `onChange` to the button as well would report such a click twice.
 */
import { clsx } from 'clsx';
import { type MouseEvent, type ReactNode, type Ref, useRef } from 'react';
import { isOwnEvent } from '#src/kit/core/dom/nodes';
import { type ComponentEventHandler, emitEvent } from '#src/kit/core/events/component-event';
import { useMergeRefs } from '#src/kit/core/hooks/use-refs';
import { analyticsMetadataAttributes } from '#src/kit/core/registration/analytics-metadata';
import { RadioButton } from '../radio-group/radio-button';
import type { RadioGroupItem } from '../radio-group/radio-group';
import styles from './tiles.module.css';

export interface TilesItem extends RadioGroupItem {
  image?: ReactNode;
}

interface TileProps {
  ref?: Ref<HTMLInputElement>;
  item: TilesItem;
  selected: boolean;
  name: string;
  readOnly: boolean;
  onChange?: ComponentEventHandler<{ value: string }>;
  /** Counted from 1. */
  position: number;
}

/** A radio button whose whole tile can be clicked. */
export function Tile({ ref, item, selected, name, readOnly, onChange, position }: TileProps) {
  // What is left in `texts` is the label, the description and the control id, which go to the
  // radio button as they are.
  const { value, disabled = false, image, ...texts } = item;
  // Joined with the caller's ref on the same input: this one is for `choose`, the other for the
  // focus of the group.
  const input = useRef<HTMLInputElement>(null);
  const isInactive = disabled || readOnly;

  function choose(event: MouseEvent) {
    if (isInactive || !isOwnEvent(event)) return;
    input.current?.focus();
    // A click on the selected tile still moves the focus but reports nothing.
    if (!selected) emitEvent(onChange, { value });
  }

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions lint/a11y/useKeyWithClickEvents: keys go to the radio button, whose clicks arrive here too.
    <div
      className={clsx(
        styles.tile,
        selected && styles.selected,
        readOnly && styles.readonly,
        disabled && styles.disabled,
      )}
      data-value={value}
      onClick={choose}
      {...(!isInactive &&
        analyticsMetadataAttributes({
          action: 'select',
          detail: { position: `${position}`, value, label: `.${styles.control}` },
        }))}
    >
      <RadioButton
        {...texts}
        ref={useMergeRefs(input, ref)}
        className={styles.control}
        name={name}
        value={value}
        checked={selected}
        disabled={disabled}
        readOnly={readOnly}
      />
      {image && <div className={styles.image}>{image}</div>}
    </div>
  );
}

/*
 * Joins the ordered value with the offered options into rows, and hands the owner a whole new
 * value when a row is switched or dropped elsewhere. The value itself stays with the owner; the
 * state here is the announcement, and the drag hook holds the drag. That hook speaks of places
 * among the rows, which are mapped to places in the value before anything is announced or
 * reordered. While a pointer drags, the row in the list turns into a placeholder and a copy of it
 * is drawn in a portal.
 */
import { clsx } from 'clsx';
import { useState } from 'react';
import { usePrefixedId } from '#src/kit/core/hooks/use-ids';
import { LiveAnnouncer } from '#src/kit/core/live-region/live-announcer';
import { useDescribedByText } from '#src/kit/core/live-region/use-described-by-text';
import { Portal } from '#src/kit/core/overlay/portal';
import sharedStyles from '../preferences.module.css';
import type { CollectionPreferencesValue } from '../preferences-value';
import styles from './content-display.module.css';
import { ContentDisplayOptionContent } from './content-display-option-content';
import { type ContentDisplayTexts, useContentDisplayTexts } from './use-content-display-texts';
import { useDragAndDropReorder } from './use-drag-and-drop-reorder';

export interface ContentDisplayDefinition extends ContentDisplayTexts {
  options?: ReadonlyArray<{ id: string; label: string; alwaysVisible?: boolean }>;
}

type ContentDisplay = NonNullable<CollectionPreferencesValue['contentDisplay']>;

interface ContentDisplayPreferenceProps {
  definition: ContentDisplayDefinition;
  value: ContentDisplay | undefined;
  /**
   * Gets the complete value, including items that have no row, and not just the item that changed.
   */
  onChange(value: ContentDisplay): void;
}

/** A list of what can be shown, each with a switch and a handle to drag it elsewhere. */
export function ContentDisplayPreference({ definition, onChange, ...props }: ContentDisplayPreferenceProps) {
  const { options = [] } = definition;
  // Without a value, the options are all shown in the order of their definition. An empty array
  // counts as a value and gives no rows.
  const value = props.value ?? options.map(({ id }) => ({ id, visible: true }));
  // An id without an option gets no row but keeps its place in the value, so a row's place and its
  // `index` can differ. With the value a, x, b and options for a and b, the rows are a with index
  // 0 and b with index 2.
  const rows = value.flatMap(({ id, visible }, index) => {
    const option = options.find((other) => other.id === id);
    return option ? [{ ...option, visible, index }] : [];
  });

  const prefix = usePrefixedId('content-display');
  const texts = useContentDisplayTexts(definition);
  const handleDescription = useDescribedByText(texts.dragHandleAriaDescription);
  const [announcement, setAnnouncement] = useState<string>();
  const total = value.length;
  // Announced positions follow the value, as `total` does: b in the example above is row 1 and is
  // announced as 3 of 3.
  const getPosition = (row: number) => (rows[row]?.index ?? 0) + 1;

  const { drag, listRef, copyRef, getRowStyle, getHandleProps } = useDragAndDropReorder({
    onStart: (from) => setAnnouncement(texts.liveAnnouncementDndStarted?.(getPosition(from), total)),
    onMove: (from, to) =>
      setAnnouncement(texts.liveAnnouncementDndItemReordered?.(getPosition(from), getPosition(to), total)),
    onCancel: () => setAnnouncement(texts.liveAnnouncementDndDiscarded),
    onDrop(from, to) {
      setAnnouncement(texts.liveAnnouncementDndItemCommitted?.(getPosition(from), getPosition(to), total));
      const [dragged, target] = [rows[from], rows[to]];
      // A drop at the row's own place is announced but isn't a change for the owner.
      if (!dragged || !target || dragged === target) return;
      const reordered = [...value];
      // The inner splice runs first and takes the dragged item out, then the outer one inserts it
      // at the target's former index. From a, b, c, d, dropping b on d gives a, c, d, b, and
      // dropping d on b gives a, d, b, c. Both change the array in place, hence the copy.
      reordered.splice(target.index, 0, ...reordered.splice(dragged.index, 1));
      onChange(reordered);
    },
  });
  // Holds a row only while a pointer drags. A drag by keys has no grip, so it moves the row in the
  // list and needs no copy.
  const carried = drag?.grip && rows[drag.from];

  return (
    <div>
      <h3 id={`${prefix}-title`} className={sharedStyles.title}>
        {texts.title}
      </h3>
      <p id={`${prefix}-description`} className={styles.description}>
        {texts.description}
      </p>
      <ul
        ref={listRef}
        // biome-ignore lint/a11y/noRedundantRoles: without bullets WebKit takes the list for none.
        role="list"
        className={clsx(styles.list, drag && styles.reordering)}
        aria-labelledby={`${prefix}-title`}
        aria-describedby={`${prefix}-description`}
      >
        {rows.map((row, index) => (
          <li key={row.id} className={styles.slot}>
            <div
              className={clsx(
                styles.row,
                index === drag?.from && (drag.grip ? styles.placeholder : styles.lifted),
              )}
              style={getRowStyle(index)}
            >
              <ContentDisplayOptionContent
                {...row}
                handleProps={{
                  ...getHandleProps(index),
                  ...handleDescription.targetProps,
                  'aria-label': [texts.dragHandleAriaLabel, row.label].filter(Boolean).join(', '),
                }}
                onToggle={(visible) =>
                  onChange(value.map((item) => (item.id === row.id ? { ...item, visible } : item)))
                }
              />
            </div>
          </li>
        ))}
      </ul>
      {handleDescription.descriptionEl}
      <LiveAnnouncer assertive>{announcement}</LiveAnnouncer>
      {carried && (
        <Portal>
          <div
            ref={copyRef}
            className={clsx(styles.row, styles.lifted, styles.copy)}
            style={drag.grip?.place}
            aria-hidden="true"
            inert
          >
            <ContentDisplayOptionContent {...carried} />
          </div>
        </Portal>
      )}
    </div>
  );
}

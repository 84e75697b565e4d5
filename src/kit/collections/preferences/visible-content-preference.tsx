/*
 * Shows a switch for each option, in labelled groups, and reports the ids that are on as one flat
 * list. The groups matter only to the display and the order: `setShown` derives the next list from
 * the owner's value and sorts it by the options when an id is added. Nothing is stored between
 * renders.
 */
import type { ReactNode } from 'react';
import { usePrefixedId } from '#src/kit/core/hooks/use-ids';
import { InternalToggle } from '#src/kit/forms/switches/toggle/toggle';
import { InternalSpaceBetween } from '#src/kit/layout/space-between/space-between';
import styles from './preferences.module.css';

export interface VisibleContentDefinition {
  title?: ReactNode;
  /** In groups, such as the main columns and the others. */
  options?: ReadonlyArray<{
    label?: ReactNode;
    /**
     * Editable unless told otherwise. A locked switch still shows whether its id is in the value.
     */
    options: ReadonlyArray<{ id: string; label?: ReactNode; editable?: boolean }>;
  }>;
}

interface VisibleContentPreferenceProps extends VisibleContentDefinition {
  value: readonly string[] | undefined;
  onChange(value: readonly string[]): void;
}

export function VisibleContentPreference({
  title,
  options: groups = [],
  value = [],
  onChange,
}: VisibleContentPreferenceProps) {
  const prefix = usePrefixedId('visible-content');
  // The ids across all groups as they appear: groups of a, b and of c give a, b, c.
  const order = groups.flatMap(({ options }) => options.map(({ id }) => id));

  function setShown(id: string, isShown: boolean) {
    // Taking the id out first prevents a duplicate when it is added again. It also makes a new
    // array, so the sort below never reorders the owner's.
    const others = value.filter((other) => other !== id);
    // With the order a, b, c, switching b on in c, a gives a, b, c, while switching one off leaves
    // the others as they were. An id that no option has gets -1 from `indexOf` and so comes first.
    onChange(isShown ? [...others, id].sort((a, b) => order.indexOf(a) - order.indexOf(b)) : others);
  }

  return (
    <div>
      <h3 id={`${prefix}-outer`} className={styles.title}>
        {title}
      </h3>
      <InternalSpaceBetween size="xs">
        {groups.map((group, groupIndex) => {
          // Groups have no id of their own, so their index makes one. It names the group's label
          // and, with the option's index added, links each switch to its text.
          const groupId = `${prefix}-${groupIndex}`;
          return (
            // biome-ignore lint/a11y/useSemanticElements: a field set's legend couldn't join the title.
            <div key={groupId} role="group" aria-labelledby={`${prefix}-outer ${groupId}`}>
              <div id={groupId} className={styles['group-label']}>
                {group.label}
              </div>
              {group.options.map(({ id, label, editable = true }, index) => (
                <div key={id} className={styles.option}>
                  <label htmlFor={`${groupId}-${index}`} className={styles['option-label']}>
                    {label}
                  </label>
                  <InternalToggle
                    controlId={`${groupId}-${index}`}
                    checked={value.includes(id)}
                    disabled={!editable}
                    onChange={({ detail }) => setShown(id, detail.checked)}
                  />
                </div>
              ))}
            </div>
          );
        })}
      </InternalSpaceBetween>
    </div>
  );
}

/*
 * Builds the controls of the preferences dialog from their definitions and fills them with the
 * current values. Controls for looks share one group, and the choice of what is shown forms the
 * other. A control answers with a change that holds just its own member, and the owner has to
 * merge it into the rest. Two helpers look only at the definitions: one tells whether the group
 * for looks exists, the other whether both groups do.
 */
import type { ReactNode } from 'react';
import { useContainerBreakpoint } from '#src/kit/core/looks/breakpoints';
import { InternalColumnLayout } from '#src/kit/layout/column-layout/column-layout';
import { InternalSpaceBetween } from '#src/kit/layout/space-between/space-between';
import { CheckboxPreference, type CheckboxPreferenceDefinition } from './checkbox-preference';
import {
  type ContentDisplayDefinition,
  ContentDisplayPreference,
} from './content-display/content-display-preference';
import { CustomPreferenceSlot } from './custom-preference-slot';
import {
  type NumberChoiceDefinition,
  PageSizePreference,
  StickyColumnsPreference,
} from './number-preferences';
import type { CollectionPreferencesValue } from './preferences-value';
import { type VisibleContentDefinition, VisibleContentPreference } from './visible-content-preference';

/** What can be set; a preference without a definition isn't offered. */
export interface PreferenceDefinitions<Custom = unknown> {
  pageSizePreference?: NumberChoiceDefinition;
  wrapLinesPreference?: CheckboxPreferenceDefinition;
  stripedRowsPreference?: CheckboxPreferenceDefinition;
  /**
   * A checkbox for a value with two names: checked stands for 'compact' and unchecked for
   * 'comfortable'. An absent density shows as unchecked.
   */
  contentDensityPreference?: CheckboxPreferenceDefinition;
  /** How many columns can be kept in view at each side. */
  stickyColumnsPreference?: { first?: NumberChoiceDefinition; last?: NumberChoiceDefinition };
  /**
   * Called as a plain function while its slot renders, not mounted as a component, so any hooks in
   * it belong to the slot and must keep their order. The value is undefined until one is set.
   */
  customPreference?: (value: Custom | undefined, setValue: (value: Custom) => void) => ReactNode;
  visibleContentPreference?: VisibleContentDefinition;
  /** Takes the place of `visibleContentPreference`: what is shown, and in which order. */
  contentDisplayPreference?: ContentDisplayDefinition;
}

/**
 * `Custom` ties the three members together, so that the value the custom control sets has the type
 * that the preferences store.
 */
interface PreferencesModalLayoutProps<Custom> {
  definitions: PreferenceDefinitions<Custom>;
  /**
   * Read afresh on each render, except for `custom`: its slot takes the value when it mounts and
   * then keeps its own, so a later change from outside doesn't show until it mounts again.
   */
  preferences: CollectionPreferencesValue<Custom>;
  /**
   * Gets a partial record, such as one with only `pageSize` at 20. An absent member means no
   * change, not that it should be cleared, so the owner must not put the change in place of the
   * whole record.
   */
  onChange(change: CollectionPreferencesValue<Custom>): void;
}

/** The content of the preferences' dialog: how things look at the start, and beside it what is shown. */
export function PreferencesModalLayout<Custom>({
  definitions,
  preferences,
  onChange,
}: PreferencesModalLayoutProps<Custom>) {
  const { stickyColumnsPreference, customPreference } = definitions;
  // With both defined, only the content display is rendered, and its changes go to
  // `contentDisplay` while `visibleContent` stays untouched.
  const { visibleContentPreference, contentDisplayPreference } = definitions;
  // The width of the wrapping element counts here, as the ref sits on it. Any result other than
  // 'xs' gives one column, even if both groups are there.
  const [breakpoint, measureRef] = useContainerBreakpoint(['xs']);
  return (
    <div ref={measureRef}>
      <InternalColumnLayout
        variant="text-grid"
        columns={hasTwoColumns(definitions) && breakpoint === 'xs' ? 2 : 1}
      >
        {hasLookPreferences(definitions) && (
          <InternalSpaceBetween size="l">
            {definitions.pageSizePreference && (
              <PageSizePreference
                {...definitions.pageSizePreference}
                value={preferences.pageSize}
                onChange={(pageSize) => onChange({ pageSize })}
              />
            )}
            {definitions.wrapLinesPreference && (
              <CheckboxPreference
                {...definitions.wrapLinesPreference}
                name="wrapLinesPreference"
                checked={preferences.wrapLines}
                onChange={(wrapLines) => onChange({ wrapLines })}
              />
            )}
            {definitions.stripedRowsPreference && (
              <CheckboxPreference
                {...definitions.stripedRowsPreference}
                name="stripedRowsPreference"
                checked={preferences.stripedRows}
                onChange={(stripedRows) => onChange({ stripedRows })}
              />
            )}
            {definitions.contentDensityPreference && (
              <CheckboxPreference
                {...definitions.contentDensityPreference}
                name="contentDensityPreference"
                checked={preferences.contentDensity === 'compact'}
                onChange={(isCompact) => onChange({ contentDensity: isCompact ? 'compact' : 'comfortable' })}
              />
            )}
            {stickyColumnsPreference && (
              <StickyColumnsPreference
                {...stickyColumnsPreference}
                value={preferences.stickyColumns}
                onChange={(stickyColumns) => onChange({ stickyColumns })}
              />
            )}
            {customPreference && (
              <CustomPreferenceSlot
                initialValue={preferences.custom}
                render={customPreference}
                onChange={(custom) => onChange({ custom })}
              />
            )}
          </InternalSpaceBetween>
        )}
        {contentDisplayPreference ? (
          <ContentDisplayPreference
            definition={contentDisplayPreference}
            value={preferences.contentDisplay}
            onChange={(contentDisplay) => onChange({ contentDisplay })}
          />
        ) : (
          visibleContentPreference && (
            <VisibleContentPreference
              {...visibleContentPreference}
              value={preferences.visibleContent}
              onChange={(visibleContent) => onChange({ visibleContent })}
            />
          )
        )}
      </InternalColumnLayout>
    </div>
  );
}

/**
 * Says whether there is enough to fill two columns, whatever the width, which the layout checks on
 * its own. A page size with visible content gives true; either of them alone gives false.
 */
export function hasTwoColumns<Custom>(definitions: PreferenceDefinitions<Custom>): boolean {
  const { contentDisplayPreference, visibleContentPreference } = definitions;
  return hasLookPreferences(definitions) && Boolean(contentDisplayPreference ?? visibleContentPreference);
}

/**
 * The chain yields the first definition that isn't null or undefined. Definitions are objects or a
 * function, so one that is present is truthy, even an empty object. A new preference in the group
 * for looks must be added here too, or the group stays hidden when that is the only one defined.
 */
function hasLookPreferences<Custom>(definitions: PreferenceDefinitions<Custom>): boolean {
  return Boolean(
    definitions.pageSizePreference ??
      definitions.wrapLinesPreference ??
      definitions.stripedRowsPreference ??
      definitions.contentDensityPreference ??
      definitions.stickyColumnsPreference ??
      definitions.customPreference,
  );
}

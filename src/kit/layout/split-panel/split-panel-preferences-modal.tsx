/*
 * Asks where the split panel should stand, with two picture tiles in a modal. The choice is a
 * draft in local state: picking a tile changes nothing outside, confirming hands the draft to the
 * caller, and cancelling or closing drops it. The caller owns the visibility, so it has to take
 * the dialog away after either callback.
 */
import { useState } from 'react';
import { InternalButton } from '#src/kit/display/buttons/button/button';
import { ModalPortal } from '#src/kit/display/panels/modal/modal-portal';
import { InternalBox } from '#src/kit/display/text/box/internal-box';
import { InternalFormField } from '#src/kit/forms/field/form-field';
import { InternalTiles } from '#src/kit/forms/switches/tiles/tiles';
import type { SplitPanelPreferences } from '../app-layout/panels/split-panel-context';
import type { PanelPosition } from '../app-layout/resizing/resize-settings';
import { InternalSpaceBetween } from '../space-between/space-between';
import {
  classicBottomIllustration,
  classicSideIllustration,
  refreshBottomIllustration,
  refreshSideIllustration,
} from './position-illustrations';

type ModalTextName =
  | 'header'
  | 'confirm'
  | 'cancel'
  | 'positionLabel'
  | 'positionDescription'
  | 'positionBottom'
  | 'positionSide';

interface SplitPanelPreferencesModalProps {
  visible: boolean;
  preferences: SplitPanelPreferences;
  /** There is no room for the panel beside the content. */
  disabledSidePosition: boolean;
  /**
   * Picks the pair of pictures that matches the look of the page.
   */
  isRefresh: boolean;
  /**
   * Any text may be missing. The cancel text also names the modal's close button.
   */
  i18nStrings: Partial<Record<ModalTextName, string>>;
  /**
   * Receives a new object with the chosen position, also when that equals the current one.
   */
  onConfirm(preferences: SplitPanelPreferences): void;
  onDismiss(): void;
}

/** Lets the user choose where the panel stands. */
export function SplitPanelPreferencesModal({
  visible,
  preferences,
  disabledSidePosition,
  isRefresh,
  i18nStrings: texts,
  onConfirm,
  onDismiss,
}: SplitPanelPreferencesModalProps) {
  // Later changes of the preferences don't reach this draft while the dialog stays mounted; a
  // fresh start needs a new mount.
  const [position, setPosition] = useState(preferences.position);
  // The tiles offer just "bottom" and "side", which is why the chosen value can be cast to a
  // position.
  return (
    <ModalPortal
      visible={visible}
      size="medium"
      header={texts.header}
      closeAriaLabel={texts.cancel}
      onDismiss={onDismiss}
      footer={
        <InternalBox float="right">
          <InternalSpaceBetween direction="horizontal" size="xs">
            <InternalButton variant="link" formAction="none" onClick={onDismiss}>
              {texts.cancel}
            </InternalButton>
            <InternalButton variant="primary" formAction="none" onClick={() => onConfirm({ position })}>
              {texts.confirm}
            </InternalButton>
          </InternalSpaceBetween>
        </InternalBox>
      }
    >
      <InternalFormField label={texts.positionLabel} description={texts.positionDescription}>
        <InternalTiles
          columns={2}
          value={position}
          items={[
            {
              value: 'bottom',
              label: texts.positionBottom,
              image: isRefresh ? refreshBottomIllustration : classicBottomIllustration,
            },
            {
              value: 'side',
              label: texts.positionSide,
              disabled: disabledSidePosition,
              image: isRefresh ? refreshSideIllustration : classicSideIllustration,
            },
          ]}
          onChange={({ detail }) => setPosition(detail.value as PanelPosition)}
        />
      </InternalFormField>
    </ModalPortal>
  );
}

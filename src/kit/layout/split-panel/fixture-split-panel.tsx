/*
 * Supplies a split panel about a feed pump and a plant page that holds it open, for tests and
 * gallery entries. The page owns the open state and the position and feeds the change events back
 * into them, so the panel behaves as in an application that controls it.
 */
import { useState } from 'react';
import { StatusIndicator } from '#src/kit/display/status/status-indicator/status-indicator';
import type { AppLayoutProps } from '../app-layout/app-layout-props';
import { Plant } from '../app-layout/fixture-plant';
import type { PanelPosition } from '../app-layout/resizing/resize-settings';
import { ColumnLayout } from '../column-layout/column-layout';
import { SplitPanel, type SplitPanelProps } from './split-panel';

const texts = {
  closeButtonAriaLabel: 'Close details',
  openButtonAriaLabel: 'Open details',
  resizeHandleAriaLabel: 'Resize details',
  preferencesTitle: 'Place of the details',
  preferencesConfirm: 'Confirm',
  preferencesCancel: 'Cancel',
  preferencesPositionLabel: 'Position',
  preferencesPositionDescription: 'At the side there is room for them on a wide page only.',
  preferencesPositionBottom: 'Bottom',
  preferencesPositionSide: 'Side',
};

/**
 * Passed props are spread after the fixture's own, so a caller can replace the header or the
 * texts, or add a closeBehavior.
 */
export function PumpDetails(props: Partial<SplitPanelProps>) {
  return (
    <SplitPanel header="Feed pump" i18nStrings={texts} {...props}>
      <ColumnLayout columns={4}>
        {['Drive end', 'Non-drive end', 'Gearbox input', 'Gearbox output'].map((position) => (
          <div key={position}>
            {position}
            <br />
            <StatusIndicator type="success">Healthy</StatusIndicator>
          </div>
        ))}
      </ColumnLayout>
    </SplitPanel>
  );
}

/** A page that starts with the details open at the given place. */
export function PlantWithDetails({ at, ...props }: AppLayoutProps & { at: PanelPosition }) {
  const [isOpen, setOpen] = useState(true);
  // The given place is read on the first render and ignored afterwards. Later positions come from
  // the change event, whose detail replaces this whole object.
  const [preferences, setPreferences] = useState({ position: at });
  return (
    <Plant
      splitPanel={<PumpDetails />}
      splitPanelOpen={isOpen}
      onSplitPanelToggle={({ detail }) => setOpen(detail.open)}
      splitPanelPreferences={preferences}
      onSplitPanelPreferencesChange={({ detail }) => setPreferences(detail)}
      {...props}
    />
  );
}

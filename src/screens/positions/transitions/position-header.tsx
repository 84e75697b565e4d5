/*
 * Shows a position's name and state badge, followed by either the state transition buttons or a
 * button that starts pairing a sensor. Transitions come first: pairing is offered only where the
 * transition buttons are not. Those buttons are keyed by the position's id, so that a loading
 * state never carries over to another position. An effect moves the focus to the row's first
 * button.
 */
import { clsx } from 'clsx';
import { useEffect, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { useAccessRight } from '#src/access/use-access-right';
import type { PositionRecord, SensorRecord } from '#src/model/records';
import { focusElement } from '#src/platform/focus-element';
import { isPhoneShell } from '#src/platform/phone-shell';
import { AssetStateBadge } from '#src/widgets/asset-state/asset-state-badge';
import { AppButton } from '#src/widgets/buttons/app-button';
import { isFocusLost } from '#src/widgets/lost-focus';
import { ContentPanel } from '#src/widgets/panels/content-panel';
import { useAddPositionPairSensorModal } from '../pairing/use-add-position-pair-sensor-modal';
import { StateTransitionButtons } from './state-transition-buttons';
import styles from './transitions.module.css';

interface PositionHeaderProps {
  position: PositionRecord;
  sensor?: SensorRecord;
  /**
   * Greys the pairing button out, whereas hidePairSensor leaves it out.
   */
  pairSensorDisabled?: boolean;
  hidePairSensor?: boolean;
  size?: 'normal' | 'small';
}

/** A position's name and state on the phone, with the next thing to do about it. */
export function PositionHeader({
  position,
  sensor,
  pairSensorDisabled,
  hidePairSensor = false,
  size = 'normal',
}: PositionHeaderProps) {
  const { t } = useTranslation();
  const { DisplayName, State, ConnectivityState } = position;
  const mayChangeState = useAccessRight('WRITE', 'ASSET_STATE_TRANSITION');
  const mayPair = useAccessRight('WRITE', 'SENSOR');
  const { addPositionPairSensorModal, showAddPositionPairSensorModal } = useAddPositionPairSensorModal({
    initialStep: 'PAIR_SENSOR',
    initialPairingPosition: position,
  });
  const row = useRef<HTMLDivElement>(null);
  // The rights and the sensor, which decide on the button, may come after the page. By then the user may be elsewhere.
  const offersTransitions = mayChangeState && sensor !== undefined;
  // True until the effect has run once. The first run takes the focus in any case; later runs do
  // so only if the focus is lost, for instance because the focused button was replaced.
  const isFirstDisplay = useRef(true);
  useEffect(() => {
    if (isFirstDisplay.current || isFocusLost()) focusElement(row.current?.querySelector('button'));
    isFirstDisplay.current = false;
  }, [offersTransitions]);

  // A position without a State counts as UNKNOWN here. Any other state rules pairing out, even
  // where no sensor is passed in.
  const offersPairing = !hidePairSensor && mayPair && (State ?? 'UNKNOWN') === 'UNKNOWN' && isPhoneShell();
  // The small size renders a plain div, so the name adds no second top-level heading to a page
  // that has its own.
  const Title = size === 'small' ? 'div' : 'h1';
  return (
    <>
      <ContentPanel noMargin data-cy="position-header">
        <div>
          <Title className={clsx(styles.title, size === 'small' && styles.small)}>{DisplayName}</Title>
          <div ref={row} className={styles.row}>
            <AssetStateBadge assetState={State} connectivityState={ConnectivityState} />
            {offersTransitions ? (
              <StateTransitionButtons key={position.Id} asset={position} />
            ) : (
              offersPairing && (
                <AppButton
                  variant="primary"
                  disabled={pairSensorDisabled}
                  data-cy="pair-sensor"
                  onClick={showAddPositionPairSensorModal}
                >
                  {t('sensor.add_sensor')}
                </AppButton>
              )
            )}
          </div>
        </div>
      </ContentPanel>
      {addPositionPairSensorModal}
    </>
  );
}

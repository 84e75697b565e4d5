/*
 * Shows a sensor's battery as one of three pictures, with an explanation in a popover. The
 * reported percentage and the firmware version are first reduced to a state, and that state picks
 * both picture and text. If no state can be told, the word for unknown replaces the picture and
 * the popover is left out.
 */
import { clsx } from 'clsx';
import { useTranslation } from 'react-i18next';
import type { SensorRecord } from '#src/model/records';
import { supportsBatteryLevel } from '#src/model/sensor-firmware';
import { parseIntOr } from '#src/shared/numbers';
import { useIsMobile } from '#src/store/use-is-mobile';
import { UnstyledInlineButton } from '#src/widgets/buttons/plain-buttons';
import { Box, Icon, Popover } from '#src/widgets/kit-facade';
import low from './pictures/battery-low.svg';
import normal from './pictures/battery-normal.svg';
import urgent from './pictures/battery-urgent.svg';
import styles from './sensor-views.module.css';

/**
 * The keys are also the return type of batteryState, so a state added there needs its picture and
 * description here.
 */
const states = {
  normal: { picture: normal, description: 'sensor.battery_status.description_normal' },
  low: { picture: low, description: 'sensor.battery_status.description_low' },
  urgent: { picture: urgent, description: 'sensor.battery_status.description_urgent' },
};

/** In percent. */
const batteryNormalThreshold = 20;
const batteryLowThreshold = 5;

export function BatteryLevel({ sensor }: { sensor: SensorRecord }) {
  const { t } = useTranslation();
  const isMobile = useIsMobile();
  const state = batteryState(sensor);
  // Serves both as the popover's content and as the picture's alternative text.
  const description = state && t(states[state].description);

  return (
    <div>
      <div className={styles.batteryLabel}>
        <Box variant="kelvraui-key-label">{t('sensor.properties_batteryLevel')}</Box>
        {state && (
          <Popover
            triggerType="custom"
            position="right"
            size={isMobile ? 'medium' : 'large'}
            dismissAriaLabel={t('common.close')}
            content={description}
          >
            <UnstyledInlineButton className={styles.info} aria-label={t('common.info')}>
              <Icon name="status-info" variant="link" />
            </UnstyledInlineButton>
          </Popover>
        )}
      </div>
      <div data-cy="batteryLevel">
        {state ? (
          <img
            className={clsx(styles.battery, isMobile && styles.mobile)}
            src={states[state].picture}
            alt={description}
          />
        ) : (
          t('common.unknown')
        )}
      </div>
    </div>
  );
}

/**
 * Gives undefined when the level can't be relied on. Properties defaults to an empty object, so a
 * sensor without any ends up there too.
 */
function batteryState({ Properties = {} }: SensorRecord): keyof typeof states | undefined {
  const { batteryLevel, fwVersionMajor, fwVersionMinor, fwVersionBuild } = Properties;
  // NaN as the fallback keeps a missing level apart from a real 0, which counts as urgent.
  const level = parseIntOr(batteryLevel, Number.NaN);
  if (Number.isNaN(level) || !supportsBatteryLevel(fwVersionMajor, fwVersionMinor, fwVersionBuild))
    return undefined;
  // Both thresholds belong to the better state: 20 is normal, 19 and 5 are low, 4 is urgent.
  if (level >= batteryNormalThreshold) return 'normal';
  return level >= batteryLowThreshold ? 'low' : 'urgent';
}

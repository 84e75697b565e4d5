import { useTranslation } from 'react-i18next';
import { useAppContext } from '#src/context/app-context';
import { type AnyAssetClass, thresholdsInDisplayUnit } from './asset-class-rules';

/** Gives the thresholds of a class in the user's unit, in the wordings that the screens use. */
export function useThresholdTexts() {
  const { t } = useTranslation();
  const { userPreferences, features } = useAppContext();
  const unit = features.isoRmsVelocity.label.value;
  return (assetClass: AnyAssetClass) => {
    const { WarningThreshold, AlarmThreshold } = thresholdsInDisplayUnit(assetClass, userPreferences);
    // Written as the device writes the charts' numbers.
    const [warning, alarm] = [WarningThreshold.toLocaleString(), AlarmThreshold.toLocaleString()];
    return {
      warning: t('asset_class.threshold_value', { value: warning, unit }),
      alarm: t('asset_class.threshold_value', { value: alarm, unit }),
      minWarning: t('asset_class.min_warning', { value: warning, unit }),
      minAlarm: t('asset_class.min_alarm', { value: alarm, unit }),
      both: t('asset_class.thresholds', { warning, alarm, unit }),
    };
  };
}

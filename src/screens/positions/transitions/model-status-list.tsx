import { useTranslation } from 'react-i18next';
import { useAppContext } from '#src/context/app-context';
import { TranslatedText } from '#src/i18n/translated-text';
import { toDecimals } from '#src/shared/numbers';
import { celsiusToFahrenheit, temperatureUnitSymbols } from '#src/shared/units';
import { velocityUnitOf } from '../../asset-classes/asset-class-rules';
import type { ModelStatus } from './commentary-data';
import styles from './model-status-list.module.css';

const models = [
  {
    name: 'VIBRATION_ISO',
    text: 'commentary_box.iso_vibration_detected',
    textWithoutValue: 'commentary_box.iso_vibration_detected_no_value',
    dataCy: 'model-vibration-iso',
  },
  {
    name: 'VIBRATION_ML',
    text: 'commentary_box.ml_vibration_detected',
    textWithoutValue: 'commentary_box.ml_vibration_detected_no_value',
    dataCy: 'model-vibration-ml',
  },
  {
    name: 'TEMPERATURE_ML',
    text: 'commentary_box.ml_temperature_detected',
    textWithoutValue: 'commentary_box.ml_temperature_detected_no_value',
    dataCy: 'model-temperature-ml',
  },
] as const;

/** Which detection models raised a state, and at what value. */
export function ModelStatusList({ modelStatus }: { modelStatus: ModelStatus }) {
  const { t } = useTranslation();
  const { lengthUnit, temperatureUnit } = useAppContext().userPreferences;

  function valueText(name: keyof ModelStatus, value: number) {
    if (name === 'TEMPERATURE_ML') {
      const degrees = temperatureUnit === 'fahrenheit' ? celsiusToFahrenheit(value) : value;
      return `${toDecimals(degrees, 1)} ${temperatureUnitSymbols[temperatureUnit]}`;
    }
    const { fromStored, decimals } = velocityUnitOf(lengthUnit);
    return `${fromStored(value).toFixed(decimals)} ${t(lengthUnit === 'mm' ? 'measurement.units.mm_in_second' : 'measurement.units.inch_in_second')}`;
  }

  return (
    <ul className={styles.list}>
      {models
        .filter(({ name }) => modelStatus[name])
        .map(({ name, text, textWithoutValue, dataCy }) => {
          const value = modelStatus[name]?.value;
          return (
            <li key={name} data-cy={dataCy}>
              <TranslatedText
                i18nKey={value === undefined ? textWithoutValue : text}
                components={{ b: <b /> }}
                values={{ value: value === undefined || Number.isNaN(value) ? '' : valueText(name, value) }}
              />
            </li>
          );
        })}
    </ul>
  );
}

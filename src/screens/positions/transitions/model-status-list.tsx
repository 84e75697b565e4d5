/*
 * Lists the detection models present in modelStatus, each with a sentence that tells its value in
 * the user's units. The fixed table of models gives order, texts and feature; the features from
 * the app context convert and format.
 */
import { useAppContext } from '#src/context/app-context';
import { TranslatedText } from '#src/i18n/translated-text';
import type { MeasurementFeature } from '#src/model/wire-records';
import type { ModelStatus } from './commentary-data';
import styles from './model-status-list.module.css';

/**
 * The order here is the order on screen, whatever the key order of modelStatus.
 */
const models = [
  {
    name: 'VIBRATION_ISO',
    feature: 'isoRmsVelocity',
    text: 'commentary_box.iso_vibration_detected',
    textWithoutValue: 'commentary_box.iso_vibration_detected_no_value',
    dataCy: 'model-vibration-iso',
  },
  {
    name: 'VIBRATION_ML',
    feature: 'rmsVelocity',
    text: 'commentary_box.ml_vibration_detected',
    textWithoutValue: 'commentary_box.ml_vibration_detected_no_value',
    dataCy: 'model-vibration-ml',
  },
  {
    name: 'TEMPERATURE_ML',
    feature: 'temperature',
    text: 'commentary_box.ml_temperature_detected',
    textWithoutValue: 'commentary_box.ml_temperature_detected_no_value',
    dataCy: 'model-temperature-ml',
  },
] as const;

/** Which detection models raised a state, and at what value. */
export function ModelStatusList({ modelStatus }: { modelStatus: ModelStatus }) {
  const { features } = useAppContext();

  // getValue reads from a record of measurements, so the single stored number is wrapped in one
  // under its feature's key. If it returns undefined, the text is empty.
  function valueText(feature: MeasurementFeature, stored: number) {
    const { getValue, format, label } = features[feature];
    const value = getValue({ [feature]: stored });
    return value === undefined ? '' : `${format(value)} ${label.value}`;
  }

  return (
    <ul className={styles.list}>
      {models
        .filter(({ name }) => modelStatus[name])
        .map(({ name, feature, text, textWithoutValue, dataCy }) => {
          // An entry without a value, such as the empty objects made by getCommentaryData, still
          // gets its item, but with the sentence that mentions no value.
          const value = modelStatus[name]?.value;
          return (
            <li key={name} data-cy={dataCy}>
              <TranslatedText
                i18nKey={value === undefined ? textWithoutValue : text}
                components={{ b: <b /> }}
                values={{ value: value === undefined ? '' : valueText(feature, value) }}
              />
            </li>
          );
        })}
    </ul>
  );
}

/*
 * Renders the inputs for make, model and serial number without keeping any state: values come in
 * through the details, and each edit goes out as an object with one field. A shared helper builds
 * label, description and hint or error for each input. The serial number can also come from a
 * scanned code; if no serial number can be extracted from the text, the text itself is taken.
 */
import { useTranslation } from 'react-i18next';
import { TranslatedText } from '#src/i18n/translated-text';
import { QrCodeInput } from '#src/widgets/fields/qr-code-input';
import { ResponsiveFormField } from '#src/widgets/fields/responsive-form-field';
import { ResponsiveInput } from '#src/widgets/fields/responsive-input';
import { SpaceBetween } from '#src/widgets/kit-facade';
import { detailRules, extractSerialNumber, isDetailInvalid, type MachineDetails } from './machine-details';

/**
 * Keyed by the names of the details, so the helper can look up the texts and the rule for a field
 * with the same key.
 */
const texts = {
  Make: { label: 'position.label.make', description: 'position.make_info' },
  Model: { label: 'position.label.model', description: 'position.model_info' },
  SerialNumber: { label: 'position.label.serialNo', description: 'position.serialNo_info' },
};

interface MachineDetailsFieldsProps {
  details: MachineDetails;
  /**
   * Gets just the edited field, such as { Model: 'X' }. The caller has to merge it into the
   * details, or the other two would be lost.
   */
  onChange: (changed: MachineDetails) => void;
  disabled?: boolean;
  /**
   * Goes to the first input alone. The form for a new position sets it in its second step, where
   * the user arrives with no field in focus.
   */
  autoFocus?: boolean;
}

export function MachineDetailsFields({ details, onChange, disabled, autoFocus }: MachineDetailsFieldsProps) {
  const { t } = useTranslation();
  // Returns either errorText or constraintText, never both. The number in the error is the
  // maxLength of the rule for this detail, so it follows the rule when that changes; the
  // constraint texts are chosen by the caller's key and have to be kept in step by hand.
  const field = (detail: keyof MachineDetails, constraintKey: string) => ({
    label: <TranslatedText i18nKey={texts[detail].label} components={{ i: <i /> }} />,
    description: t(texts[detail].description),
    // The error tells the length too, so it takes the hint's place.
    ...(isDetailInvalid(details, detail)
      ? { errorText: t('common.invalid_text', { number: detailRules[detail].maxLength }) }
      : { constraintText: t(constraintKey) }),
  });
  return (
    <SpaceBetween size="l">
      <ResponsiveFormField {...field('Make', 'common.long_constraint_text')}>
        <ResponsiveInput
          value={details.Make ?? ''}
          disabled={disabled}
          autoFocus={autoFocus}
          data-cy="position-make-input"
          onChange={({ detail }) => onChange({ Make: detail.value })}
        />
      </ResponsiveFormField>
      <ResponsiveFormField {...field('Model', 'common.long_constraint_text')}>
        <ResponsiveInput
          value={details.Model ?? ''}
          disabled={disabled}
          data-cy="position-model-input"
          onChange={({ detail }) => onChange({ Model: detail.value })}
        />
      </ResponsiveFormField>
      <ResponsiveFormField {...field('SerialNumber', 'common.medium_constraint_text')}>
        <QrCodeInput
          value={details.SerialNumber ?? ''}
          disabled={disabled}
          data-cy="position-serial-no-input"
          onChange={(text) => onChange({ SerialNumber: extractSerialNumber(text) ?? text })}
        />
      </ResponsiveFormField>
    </SpaceBetween>
  );
}

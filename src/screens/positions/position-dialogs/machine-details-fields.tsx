import { useTranslation } from 'react-i18next';
import { TranslatedText } from '#src/i18n/translated-text';
import { QrCodeInput } from '#src/widgets/fields/qr-code-input';
import { ResponsiveFormField } from '#src/widgets/fields/responsive-form-field';
import { ResponsiveInput } from '#src/widgets/fields/responsive-input';
import { SpaceBetween } from '#src/widgets/kit-facade';
import { detailRules, extractSerialNumber, isDetailInvalid, type MachineDetails } from './machine-details';

interface MachineDetailsFieldsProps {
  details: MachineDetails;
  onChange: (changed: MachineDetails) => void;
  disabled?: boolean;
  autoFocus?: boolean;
}

export function MachineDetailsFields({ details, onChange, disabled, autoFocus }: MachineDetailsFieldsProps) {
  const { t } = useTranslation();
  const field = (detail: keyof MachineDetails, textName: string, constraintKey: string) => ({
    label: <TranslatedText i18nKey={`position.label.${textName}`} components={{ i: <i /> }} />,
    description: t(`position.${textName}_info`),
    // The error tells the length too, so it takes the hint's place.
    ...(isDetailInvalid(details, detail)
      ? { errorText: t('common.invalid_text', { number: detailRules[detail].maxLength }) }
      : { constraintText: t(constraintKey) }),
  });
  return (
    <SpaceBetween size="l">
      <ResponsiveFormField {...field('Make', 'make', 'common.long_constraint_text')}>
        <ResponsiveInput
          value={details.Make ?? ''}
          disabled={disabled}
          autoFocus={autoFocus}
          data-cy="position-make-input"
          onChange={({ detail }) => onChange({ Make: detail.value })}
        />
      </ResponsiveFormField>
      <ResponsiveFormField {...field('Model', 'model', 'common.long_constraint_text')}>
        <ResponsiveInput
          value={details.Model ?? ''}
          disabled={disabled}
          data-cy="position-model-input"
          onChange={({ detail }) => onChange({ Model: detail.value })}
        />
      </ResponsiveFormField>
      <ResponsiveFormField {...field('SerialNumber', 'serialNo', 'common.medium_constraint_text')}>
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

/*
 * Lets the user pick an asset class from grouped options. The caller loads the options and owns
 * the choice; this field finds the option that fits the choice and reports a newly picked one
 * whole, with its label as well as its choice.
 */
import { useTranslation } from 'react-i18next';
import { TranslatedText } from '#src/i18n/translated-text';
import { ResponsiveFormField } from '#src/widgets/fields/responsive-form-field';
import { ResponsiveSelect } from '#src/widgets/fields/responsive-select';
import type { AssetClassOption, ClassChoice, useAssetClassOptions } from './use-asset-class-options';

interface AssetClassFieldProps {
  classOptions: ReturnType<typeof useAssetClassOptions>;
  /**
   * Needs no more than the class fields, so a stored position can be passed as it is.
   */
  choice: ClassChoice | undefined;
  onChange: (option: AssetClassOption) => void;
  'data-cy': string;
}

export function AssetClassField({ classOptions, choice, onChange, 'data-cy': dataCy }: AssetClassFieldProps) {
  const { t } = useTranslation();
  const { loading, groupedOptions, assetClassSelectOptions } = classOptions;
  // An option is found by either kind of value, the id of an asset class or an ISO class. Until a
  // fitting option is in the list, null leaves the placeholder in view.
  const selected = assetClassSelectOptions.find(
    ({ value }) => value === choice?.AssetClassId || value === choice?.IsoClass,
  );
  return (
    <ResponsiveFormField
      label={t('asset.label.iso_class')}
      description={<TranslatedText i18nKey="asset.iso_class_hint_text" components={{ i: <i /> }} />}
    >
      <ResponsiveSelect<AssetClassOption>
        options={groupedOptions}
        selectedOption={selected ?? null}
        placeholder={t('asset.iso_class_select_placeholder')}
        statusType={loading ? 'loading' : 'finished'}
        filteringType="auto"
        data-cy={dataCy}
        onChange={({ detail }) => onChange(detail.selectedOption)}
      />
    </ResponsiveFormField>
  );
}

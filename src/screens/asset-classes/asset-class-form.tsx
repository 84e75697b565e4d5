import { useTranslation } from 'react-i18next';
import { useAppContext } from '#src/context/app-context';
import { FormField, Header, Input, SpaceBetween, Textarea } from '#src/widgets/kit-facade';
import { type AssetClassDraft, findThresholdErrors, velocityUnitOf } from './asset-class-rules';

interface AssetClassFormProps {
  draft: AssetClassDraft;
  onChange: (changed: Partial<AssetClassDraft>) => void;
}

export function AssetClassForm({ draft, onChange }: AssetClassFormProps) {
  const { t } = useTranslation();
  const { symbol, decimals } = velocityUnitOf(useAppContext().userPreferences.lengthUnit);
  const errors = findThresholdErrors(draft.warning, draft.alarm, decimals);
  const control = (field: keyof AssetClassDraft) => ({
    value: draft[field],
    placeholder: t(`asset_class.placeholders.${field}`),
    'data-cy': `${field}-input`,
    onChange: ({ detail }: { detail: { value: string } }) => onChange({ [field]: detail.value }),
  });

  return (
    <SpaceBetween size="m">
      <Header variant="h3">{t('asset_class.threshold_details')}</Header>
      <FormField label={t('asset_class.threshold_name')} description={t('asset_class.form.name_subtitle')}>
        <Input {...control('name')} />
      </FormField>
      <FormField label={t('common.description')} description={t('asset_class.form.description_subtitle')}>
        <Textarea {...control('description')} />
      </FormField>
      <Header variant="h3">{t('asset_class.measurement_details')}</Header>
      {(['warning', 'alarm'] as const).map((threshold) => (
        <FormField
          key={threshold}
          label={t(`asset_class.min_${threshold}_title_with_unit`, { unit: symbol })}
          description={t(`asset_class.form.${threshold}_subtitle`)}
          constraintText={t('asset_class.placeholders.constraint', { number: decimals })}
          errorText={errors[threshold] && t(errors[threshold], { number: decimals })}
        >
          <Input {...control(threshold)} type="number" step="any" inputMode="decimal" />
        </FormField>
      ))}
    </SpaceBetween>
  );
}

/*
 * Renders the fields for a custom asset class without keeping any state of its own. The draft
 * comes in from the owner, and each edit goes back as a change to a single field. Threshold errors
 * are worked out anew on each render from the draft's texts, with the number of decimals that
 * belongs to the user's length unit.
 */
import { useTranslation } from 'react-i18next';
import { useAppContext } from '#src/context/app-context';
import { FormField, Header, Input, SpaceBetween, Textarea } from '#src/widgets/kit-facade';
import { type AssetClassDraft, findThresholdErrors, velocityUnitOf } from './asset-class-rules';

interface AssetClassFormProps {
  draft: AssetClassDraft;
  onChange: (changed: Partial<AssetClassDraft>) => void;
}

/**
 * `control` looks these up by the draft's field name, so a new field in the draft needs an entry
 * here.
 */
const placeholders = {
  name: 'asset_class.placeholders.name',
  description: 'asset_class.placeholders.description',
  warning: 'asset_class.placeholders.warning',
  alarm: 'asset_class.placeholders.alarm',
};

/**
 * `as const` keeps the names as literals, which lets them index `errors` and be passed to
 * `control`. The order here is the order on screen.
 */
const thresholds = [
  {
    name: 'warning',
    label: 'asset_class.min_warning_title_with_unit',
    description: 'asset_class.form.warning_subtitle',
  },
  {
    name: 'alarm',
    label: 'asset_class.min_alarm_title_with_unit',
    description: 'asset_class.form.alarm_subtitle',
  },
] as const;

export function AssetClassForm({ draft, onChange }: AssetClassFormProps) {
  const { t } = useTranslation();
  const { symbol, decimals } = velocityUnitOf(useAppContext().userPreferences.lengthUnit);
  // The result holds translation keys, not finished texts; the field translates its key with the
  // number of decimals.
  const errors = findThresholdErrors(draft.warning, draft.alarm, decimals);
  const control = (field: keyof AssetClassDraft) => ({
    value: draft[field],
    placeholder: t(placeholders[field]),
    'data-cy': `${field}-input`,
    // Typing "4,5" as the warning passes on { warning: '4,5' }. The owner must merge this into its
    // draft, or the other fields are lost.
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
      {thresholds.map(({ name, label, description }) => (
        <FormField
          key={name}
          label={t(label, { unit: symbol })}
          description={t(description)}
          constraintText={t('asset_class.placeholders.constraint', { number: decimals })}
          errorText={errors[name] && t(errors[name], { number: decimals })}
        >
          {/* Not of type "number": browsers turn a typed "4,5" into 45, or into nothing. */}
          <Input {...control(name)} inputMode="decimal" />
        </FormField>
      ))}
    </SpaceBetween>
  );
}

/*
 * Form fields for the company and the address of a site. The company goes to its setter with each
 * change, whereas the address runs through `usePlaceSearch`: typing brings suggestions, choosing
 * one looks the place up, and leaving the field drops text that was only typed. The values
 * themselves belong to the form around the fields.
 */
import { useTranslation } from 'react-i18next';
import { useFeatureFlags } from '#src/access/use-feature-flags';
import { TranslatedText } from '#src/i18n/translated-text';
import { isValidName255 } from '#src/shared/names-and-ids';
import { ResponsiveAutosuggest } from '#src/widgets/fields/responsive-autosuggest';
import { ResponsiveFormField } from '#src/widgets/fields/responsive-form-field';
import { ResponsiveInput } from '#src/widgets/fields/responsive-input';
import { SpaceBetween } from '#src/widgets/kit-facade';
import styles from './sites.module.css';
import { type PlaceOwner, usePlaceSearch } from './use-place-search';

interface SiteAddressFieldsProps extends PlaceOwner {
  companyName?: string;
  setCompanyName: (name: string | undefined) => void;
}

/** Without the feature the fields show nothing and report nothing, so that a rename keeps the stored address. */
export function SiteAddressFields(props: SiteAddressFieldsProps) {
  return useFeatureFlags().isFeatureFlagEnabled('locationMetadata') && <Fields {...props} />;
}

export function isInvalidLongText(text: string | undefined): boolean {
  // Missing and empty text count as valid, because both fields may be left blank.
  return text ? !isValidName255(text) : false;
}

/**
 * What remains in `owner` after the company is taken out is the `PlaceOwner` that the search reads
 * and changes.
 */
function Fields({ companyName, setCompanyName, ...owner }: SiteAddressFieldsProps) {
  const { t } = useTranslation();
  const { text, suggestions, hasFailed, type, leave, choose } = usePlaceSearch(owner);
  const invalidText = t('common.invalid_text', { number: 255 });
  // Gives way to the message about invalid text when both apply. That check looks at the place the
  // form holds, not at the `text` still being typed.
  const lookupError = hasFailed ? t('site.address_error') : undefined;

  return (
    <SpaceBetween size="l" className={styles.address}>
      <ResponsiveFormField
        label={<TranslatedText i18nKey="site.add.label.company" components={{ i: <i /> }} />}
        {...(isInvalidLongText(companyName)
          ? { errorText: invalidText }
          : { constraintText: t('common.long_constraint_text') })}
        stretch
      >
        <ResponsiveInput
          data-cy="site-company-input"
          value={companyName ?? ''}
          onChange={({ detail }) => setCompanyName(detail.value || undefined)}
        />
      </ResponsiveFormField>
      <ResponsiveFormField
        label={<TranslatedText i18nKey="site.add.label.address" components={{ i: <i /> }} />}
        errorText={isInvalidLongText(owner.place?.DisplayText) ? invalidText : lookupError}
        stretch
      >
        <ResponsiveAutosuggest
          data-cy="site-address-input"
          value={text}
          options={suggestions}
          // The service also finds what doesn't contain the text letter by letter.
          filteringType="manual"
          disableBrowserAutocorrect
          enteredTextLabel={(entered) => entered}
          clearAriaLabel={t('common.clear_search')}
          onChange={({ detail }) => type(detail.value)}
          onBlur={leave}
          onSelect={(event) => {
            // Ends the event here, so that nothing around the field takes the selection for its
            // own.
            event.stopPropagation();
            // The lookup goes on after this handler has returned; a failure comes back as
            // `hasFailed`, not as an exception to catch here.
            void choose(event.detail.selectedOption);
          }}
        />
      </ResponsiveFormField>
    </SpaceBetween>
  );
}

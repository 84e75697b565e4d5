/*
 * Lays out the settings as sections of labelled selects, followed by the asset classes for those
 * with the right to change them. Each select takes its value from the draft it is given and hands
 * a choice back to it, so nothing is saved here and the owner decides when that happens. On a
 * phone the sections are plain headings with dividers; elsewhere they are panels.
 */
import { clsx } from 'clsx';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { useAccessRight } from '#src/access/use-access-right';
import { useSiteRights } from '#src/access/use-site-rights';
import { useAllowInAppUpdate } from '#src/context/use-allow-in-app-update';
import { preferenceLabelKeys } from '#src/shared/user-preferences';
import { useIsMobile } from '#src/store/use-is-mobile';
import { ResponsiveSelect } from '#src/widgets/fields/responsive-select';
import { ContentPanel } from '#src/widgets/panels/content-panel';
import { AssetClassesTable } from '../asset-classes/asset-classes-table';
import { useShowsChosenSettings } from './chosen-settings';
import styles from './settings.module.css';
import { choicesOf, type UserSettingKey } from './settings-choices';
import type { SettingsDraft } from './use-settings-draft';

/** What the page and the phone's dialog have in common. */
export function SettingsForm({ draft, closeModal }: { draft: SettingsDraft; closeModal?: () => void }) {
  const { t } = useTranslation();
  const isMobile = useIsMobile();
  // Either right is enough to bring up the table of asset classes; the right to read them is not.
  const mayWriteClasses = useAccessRight('WRITE', 'ASSET_CLASS');
  const { canManageSite } = useSiteRights();
  // While this form is mounted, the count of forms is above zero and the question about abandoned
  // settings stays away. Without this call it would appear as soon as something was chosen.
  useShowsChosenSettings();
  // The page beneath the dialog may allow it.
  useAllowInAppUpdate(false);

  return (
    <div className={styles.stack}>
      <SettingsSection title={t('settings.general.title')}>
        <Setting draft={draft} settingKey="language" controlId="language" />
      </SettingsSection>
      <SettingsSection title={t('settings.measurements.title')} hasDivider>
        <Setting draft={draft} settingKey="lengthUnit" controlId="length_unit" />
        <Setting draft={draft} settingKey="temperatureUnit" controlId="temperature_unit" />
      </SettingsSection>
      {(mayWriteClasses || canManageSite) && (
        <div className={clsx(isMobile && styles['edge-to-edge'])}>
          <AssetClassesTable closeModal={closeModal} />
        </div>
      )}
    </div>
  );
}

interface SettingsSectionProps {
  title: string;
  /** Drawn on a phone, where there are no panels. */
  hasDivider?: boolean;
  children: ReactNode;
}

/**
 * The phone's heading is an h3 in the markup but is announced as level 2 through aria-level.
 */
function SettingsSection({ title, hasDivider = false, children }: SettingsSectionProps) {
  const isMobile = useIsMobile();
  const content = <div className={styles.fields}>{children}</div>;
  return isMobile ? (
    <section className={clsx(styles.section, hasDivider && styles.divided)}>
      <h3 aria-level={2} className={styles.title}>
        {title}
      </h3>
      {content}
    </section>
  ) : (
    <ContentPanel title={title} noMargin>
      {content}
    </ContentPanel>
  );
}

interface SettingProps {
  draft: SettingsDraft;
  settingKey: UserSettingKey;
  /**
   * Links the label to its select and also gives the test hook: "length_unit" becomes
   * "settings-length-unit-select". Only the first underscore is replaced, so an id with two would
   * keep the second.
   */
  controlId: string;
}

function Setting({ draft, settingKey, controlId }: SettingProps) {
  const { t } = useTranslation();
  // Built on each render, so the labels follow a change of language. The selected option is found
  // by its value, and a value outside this list would leave the select without a selection.
  const options = choicesOf(settingKey);
  return (
    <div>
      <label className={styles.label} htmlFor={controlId}>
        {t(preferenceLabelKeys[settingKey])}
      </label>
      <ResponsiveSelect
        controlId={controlId}
        data-cy={`settings-${controlId.replace('_', '-')}-select`}
        options={options}
        selectedOption={options.find(({ value }) => value === draft.settings[settingKey])}
        onChange={({ detail }) => draft.choose(settingKey, detail.selectedOption.value)}
      />
    </div>
  );
}

/*
 * Shows a feature's title, its subtitle with the label and an info button that opens an
 * explanation. The texts come from the app context, except for the explanation, whose key is
 * looked up here by feature. For `rmsVelocity` a menu for the chart style is added, which saves
 * the choice as a preference.
 */
import { useTranslation } from 'react-i18next';
import { useAppContext } from '#src/context/app-context';
import { ActionsMenu } from '#src/widgets/buttons/actions-menu';
import { UnstyledInlineButton } from '#src/widgets/buttons/plain-buttons';
import { Icon, Popover } from '#src/widgets/kit-facade';
import type { MainFeature } from '../chart/chart-features';
import styles from './tabs.module.css';

/**
 * The `Record` type makes the compiler demand a text for each new `MainFeature`.
 */
const explanations: Record<MainFeature, string> = {
  rmsVelocity: 'measurement.features.mlVibrationDescription',
  isoRmsVelocity: 'measurement.features.isoRmsVelocityDescription',
  temperature: 'measurement.features.temperatureDescription',
};

/** What stands above a chart's card on a phone. */
export function ChartHeaderMobile({ feature }: { feature: MainFeature }) {
  const { t } = useTranslation();
  const { titleMobile, subtitleMobile, label } = useAppContext().features[feature];
  // One flag governs two things that belong together: the style menu is shown, and the title block
  // goes without the `growing` class.
  const hasStyles = feature === 'rmsVelocity';
  return (
    <div className={styles.header}>
      <div className={hasStyles ? undefined : styles.growing}>
        <h2>
          <span className={styles.title}>{titleMobile}</span>
        </h2>
        <div className={styles.subtitle}>
          {subtitleMobile} ({label.value})
        </div>
      </div>
      <Popover
        triggerType="custom"
        size="small"
        position="bottom"
        content={t(explanations[feature])}
        dismissAriaLabel={t('common.close')}
      >
        <UnstyledInlineButton
          className={styles.info}
          aria-label={t('common.info')}
          data-cy={`${feature}-info-button`}
        >
          <Icon name="status-info" />
        </UnstyledInlineButton>
      </Popover>
      {hasStyles && <ChartStyleMenu />}
    </div>
  );
}

/**
 * The keys of `onClickActions` must equal the option values, as they tie an option to its action.
 */
function ChartStyleMenu() {
  const { t } = useTranslation();
  const { savePreference } = useAppContext();
  return (
    <div className={styles.menu}>
      <ActionsMenu
        id="chart-style"
        ariaLabel={t('measurement.features.chartDropdown.title')}
        iconName="settings"
        options={[
          { value: 'line', label: t('measurement.features.chartDropdown.line') },
          { value: 'scatter', label: t('measurement.features.chartDropdown.scatter') },
        ]}
        onClickActions={{
          // Each action saves a fixed value and doesn't toggle, so choosing the present style
          // again changes nothing.
          line: () => savePreference({ showLinePlotML: true }),
          scatter: () => savePreference({ showLinePlotML: false }),
        }}
      />
    </div>
  );
}

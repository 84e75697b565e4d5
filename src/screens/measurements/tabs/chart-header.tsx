/*
 * Builds the header of a chart from the feature's texts in the app context. `isoRmsVelocity` gets
 * a description with a popover inside the sentence, and `rmsVelocity` gets a dropdown that
 * switches the saved preference between line and scatter.
 */
import { useTranslation } from 'react-i18next';
import { useAppContext } from '#src/context/app-context';
import { TranslatedText } from '#src/i18n/translated-text';
import { ButtonDropdown, Header, Popover } from '#src/widgets/kit-facade';
import type { MainFeature } from '../chart/chart-features';

/** The head of a chart's card on the desktop. */
export function ChartHeader({ feature }: { feature: MainFeature }) {
  // Without the empty default, a feature that has no `subtitleMobile` would show the word
  // "undefined" in the counter.
  const { title, subtitle, subtitleMobile = '', label } = useAppContext().features[feature];
  return (
    <Header
      variant="h2"
      counter={`${subtitleMobile} (${label.value})`}
      description={feature === 'isoRmsVelocity' ? <IsoDescription /> : subtitle}
      actions={feature === 'rmsVelocity' && <ChartStyleDropdown feature={feature} />}
      data-cy={`chart-header-${feature}`}
    >
      {title}
    </Header>
  );
}

/**
 * The translated sentence itself marks where the popover stands, so the name `CustomPopover` must
 * match the tag in the translation.
 */
function IsoDescription() {
  const { t } = useTranslation();
  const popover = (
    <Popover
      size="medium"
      position="bottom"
      content={t('measurement.features.iso20816Description')}
      dismissAriaLabel={t('common.close')}
    />
  );
  return (
    <TranslatedText
      i18nKey="measurement.features.isoRmsVelocityDescriptionWithTag"
      components={{ CustomPopover: popover }}
    />
  );
}

function ChartStyleDropdown({ feature }: { feature: MainFeature }) {
  const { t } = useTranslation();
  const { preferences, savePreference } = useAppContext();
  // The item for the present style is disabled, so a click can only mean the other one. That is
  // why the click handler negates this value without looking at which item was clicked; a third
  // style would need the item's id.
  const isLine = preferences.showLinePlotML;
  return (
    <ButtonDropdown
      items={[
        { id: `${feature}-line`, text: t('measurement.features.chartDropdown.line'), disabled: isLine },
        {
          id: `${feature}-scatter`,
          text: t('measurement.features.chartDropdown.scatter'),
          disabled: !isLine,
        },
      ]}
      data-cy={`chart-style-${feature}`}
      onItemClick={() => savePreference({ showLinePlotML: !isLine })}
    >
      {t('measurement.features.chartDropdown.title')}
    </ButtonDropdown>
  );
}

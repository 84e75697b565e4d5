/*
 * Shows the facts about a position in two layouts, a grid of three columns for wide screens and
 * two columns for phones. Both wrap the same `PositionFacts`, so a new fact has to be added only
 * there.
 */
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { useFeatureFlags } from '#src/access/use-feature-flags';
import { componentTypeLabelKey } from '#src/model/enumerations';
import { isKnownIsoClass } from '#src/model/iso-classes';
import type { PositionRecord } from '#src/model/records';
import { InfoRow } from '#src/widgets/gateways/info-row';
import { ContentPanel } from '#src/widgets/panels/content-panel';
import { PropertyGrid } from '#src/widgets/panels/property-grid';
import { isoClassLabelKey } from '../../asset-classes/iso-class-texts';
import styles from './position-page.module.css';

export function PositionDetails({ position }: { position: PositionRecord }) {
  const { t } = useTranslation();
  return (
    <ContentPanel title={t('position.name')}>
      <PropertyGrid columns={3}>
        <PositionFacts position={position} />
      </PropertyGrid>
    </ContentPanel>
  );
}

interface PositionDetailsMobileProps {
  position: PositionRecord;
  positionActions: ReactNode;
}

/**
 * Unlike the wide layout, this one has room for the position's actions in its panel's heading.
 */
export function PositionDetailsMobile({ position, positionActions }: PositionDetailsMobileProps) {
  const { t } = useTranslation();
  return (
    <ContentPanel title={t('position.details')} actions={positionActions}>
      <div className={styles.twoColumns}>
        <PositionFacts position={position} />
      </div>
    </ContentPanel>
  );
}

/**
 * Returns a fragment, which makes the rows direct children of whichever layout surrounds them.
 */
function PositionFacts({ position }: { position: PositionRecord }) {
  const { t } = useTranslation();
  const hasMetadata = useFeatureFlags().isFeatureFlagEnabled('assetMetadata');
  const { DisplayName, Type, IsoClass, AssetClassName, Make, Model, SerialNumber } = position;
  // An empty name falls back to the ISO class, so a position with nothing but `CLASS2` still reads
  // as Class II. A name that is not one of the standard's, such as `Roof fans`, is shown as it is.
  const className = AssetClassName || IsoClass;
  // Stands in for a make, model or serial number that is absent or empty.
  const notSpecified = t('position.not_specified');
  return (
    <>
      <InfoRow label={t('position.position_name')} value={DisplayName} />
      <InfoRow label={t('position.position_type')} value={t(componentTypeLabelKey(Type))} />
      <InfoRow
        label={t('asset.label.iso_class')}
        value={isKnownIsoClass(className) ? t(isoClassLabelKey(className)) : AssetClassName}
      />
      {hasMetadata && (
        <>
          <InfoRow label={t('position.make')} value={Make || notSpecified} />
          <InfoRow label={t('position.model')} value={Model || notSpecified} />
          <InfoRow label={t('position.serialNo')} value={SerialNumber || notSpecified} />
        </>
      )}
    </>
  );
}

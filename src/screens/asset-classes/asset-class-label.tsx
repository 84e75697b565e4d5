import { useTranslation } from 'react-i18next';
import { useAppContext } from '#src/context/app-context';
import { TranslatedText } from '#src/i18n/translated-text';
import { isKnownIsoClass } from '#src/model/iso-classes';
import type { PositionRecord } from '#src/model/records';
import type { AssetClass } from '#src/model/wire-records';
import { ExternalLink } from '#src/widgets/buttons/external-link';
import { Popover } from '#src/widgets/kit-facade';
import { CellText } from '#src/widgets/tables/cell-text';
import { isoClassDescriptionKey, isoClassLabelKey, isoClassLongDescriptionKey } from './iso-class-texts';
import { useThresholdTexts } from './use-threshold-texts';

interface AssetClassLabelProps {
  position: Pick<PositionRecord, 'IsoClass' | 'AssetClassId' | 'AssetClassName'>;
  /** The position's custom class as far as it is loaded. The record of another class is passed over. */
  customClass?: AssetClass;
  /** A table's cell explains at length and to its side, the position's header in short and below. */
  placement: 'table' | 'header';
}

/** The name of a position's class, which opens what the class means. */
export function AssetClassLabel({ position, customClass, placement }: AssetClassLabelProps) {
  const { t } = useTranslation();
  const { addAssetTrl } = useAppContext().brandConfig.helpLinks;
  const thresholdTexts = useThresholdTexts();
  const { IsoClass, AssetClassId, AssetClassName } = position;
  const isInTable = placement === 'table';
  const isCustom = !isKnownIsoClass(IsoClass);
  const ownClass = isCustom && customClass?.AssetClassId === AssetClassId ? customClass : undefined;

  // The table is told of a new name with its next poll of the classes.
  const customName = isInTable ? ownClass?.AssetClassName : AssetClassName;
  const name = (isCustom && customName) || t(isoClassLabelKey(IsoClass));
  const Label = isInTable ? CellText : 'span';
  const label = <Label data-cy="position-machine-class">{name}</Label>;
  const descriptionKey = (isInTable ? isoClassLongDescriptionKey : isoClassDescriptionKey)(IsoClass);
  const content = ownClass ? (
    <>
      <div>{ownClass.AssetClassDescription}</div>
      <div>{thresholdTexts(ownClass).both}</div>
    </>
  ) : (
    descriptionKey && (
      <TranslatedText
        i18nKey={descriptionKey}
        components={{ i: <i />, ExternalLink: <ExternalLink href={t(addAssetTrl)} /> }}
      />
    )
  );
  if (!content) return label;

  return (
    <Popover
      header={name}
      content={content}
      size={isInTable ? 'small' : 'medium'}
      position={isInTable ? 'right' : 'bottom'}
      dismissAriaLabel={t('common.close')}
      renderWithPortal
    >
      {label}
    </Popover>
  );
}

/*
 * Brings the standard's classes and the project's own into one shape for the class fields of the
 * position dialogs. The request fills the store, from which the own classes are read, while the
 * standard's come from the app context. Both end up as options whose `choice` can be spread into
 * an asset.
 */
import { useTranslation } from 'react-i18next';
import { useAppContext } from '#src/context/app-context';
import { isKnownIsoClass } from '#src/model/iso-classes';
import type { Asset } from '#src/model/wire-records';
import { useWholeList } from '#src/service/hooks/use-whole-list';
import { listAssetClassesRequest } from '#src/service/requests/asset-classes';
import { useAppSelector } from '#src/store/store';
import { isoAssetClasses } from '../../asset-classes/asset-class-rules';
import { useThresholdTexts } from '../../asset-classes/use-threshold-texts';

/** A position's class as the service is told it. Only a class of the standard has `IsoClass`. */
export type ClassChoice = Pick<Asset, 'IsoClass' | 'AssetClassId' | 'AssetClassName'>;

export interface AssetClassOption {
  /**
   * The name for a class of the standard, the id for one of the project's own. An own class named
   * `CLASS1` with the id `own` thus stays distinct.
   */
  value: string;
  label: string;
  description?: string;
  choice: ClassChoice;
}

/** The classes that a position can have. Loads the project's own once. */
export function useAssetClassOptions() {
  const { t } = useTranslation();
  const { isoClasses } = useAppContext();
  const thresholdTexts = useThresholdTexts();
  const customClasses = useAppSelector((state) => state.assetClasses);
  // Read only to learn whether the list has arrived.
  const { displayItems } = useWholeList({ api: listAssetClassesRequest, body: {}, autoRefreshActive: false });

  const isoOptions = isoAssetClasses(isoClasses, t).map(
    ({ AssetClassId, AssetClassName = '', AssetClassDescription, trlName = '' }): AssetClassOption => ({
      value: AssetClassName,
      label: trlName,
      description: AssetClassDescription,
      choice: {
        AssetClassId,
        AssetClassName,
        IsoClass: isKnownIsoClass(AssetClassName) ? AssetClassName : undefined,
      },
    }),
  );
  // `IsoClass` is given as undefined on purpose: spread over a record, it clears an earlier one.
  const customOptions = customClasses.map((assetClass): AssetClassOption => {
    const { AssetClassId = '', AssetClassName = '', AssetClassDescription: description = '' } = assetClass;
    const { minWarning: warningText, minAlarm: alarmText } = thresholdTexts(assetClass);
    return {
      value: AssetClassId,
      label: AssetClassName,
      description: t('asset_class.option_description', { description, warningText, alarmText }),
      choice: { AssetClassId, AssetClassName, IsoClass: undefined },
    };
  });

  // The standard's classes are offered even while `loading` is true. A group without options is
  // left out, heading included.
  return {
    loading: !displayItems,
    assetClassSelectOptions: [...customOptions, ...isoOptions],
    groupedOptions: [
      { label: t('asset.iso_class_select_group'), options: isoOptions },
      { label: t('asset_class.asset_class_select_group'), options: customOptions },
    ].filter(({ options }) => options.length > 0),
  };
}

/*
 * Lists the gateways on a phone, with a search by name, a button for scanning a code and, where
 * adding is possible, a button for that. The search text lives here and narrows the given gateways
 * without a new request. An empty list and a failed load share one slot, where the failure comes
 * first so that it isn't taken for an empty list.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useHasLocationHierarchy } from '#src/access/use-has-location-hierarchy';
import { useAppContext } from '#src/context/app-context';
import { AppButton } from '#src/widgets/buttons/app-button';
import { MobileList } from '#src/widgets/mobile-lists/mobile-list';
import { EmptyTableState } from '#src/widgets/tables/empty-table-state';
import { LoadFailure } from '#src/widgets/tables/load-failure';
import { GatewayListItem } from './gateway-list-item';
import { matchesGatewayName } from './gateway-name';
import { GatewayQrScanButton } from './qr/gateway-qr-scan-button';
import type { GatewayList } from './use-gateway-list';

interface GatewayListMobileProps extends GatewayList {
  /** Absent where no gateway can be added. */
  onAdd?: () => void;
}

export function GatewayListMobile({
  gateways,
  listLoader,
  hasFailed,
  reload,
  onAdd,
}: GatewayListMobileProps) {
  const { t } = useTranslation();
  const { online } = useAppContext();
  // Matching ignores case and goes by the shown name: "roof" finds "Roof, 50% #2", and a gateway
  // without a name is found by its identifier.
  const [searchText, setSearchText] = useState('');
  const hasLocations = useHasLocationHierarchy();
  // Used twice, as the list's main action and in the empty state. Without onAdd it gives
  // undefined, so both places stay blank; offline the button is shown but disabled.
  const addButton = (variant: 'primary' | 'normal') =>
    onAdd && (
      <AppButton variant={variant} data-cy="add-gateway" disabled={!online} onClick={onAdd}>
        {t('gateway.add')}
      </AppButton>
    );

  return (
    <MobileList
      titleText={t('gateway.name_plural')}
      items={gateways}
      mapCallback={(gateway) => <GatewayListItem key={gateway.PhysicalId} gateway={gateway} />}
      filterCallback={(gateway) => matchesGatewayName(gateway, searchText)}
      searchText={searchText}
      setSearchText={setSearchText}
      additionalSearchAction={<GatewayQrScanButton />}
      actions={addButton('primary')}
      listLoader={listLoader}
      loadingText={t('gateway.loading')}
      empty={
        hasFailed ? (
          <LoadFailure title={t('gateway.load_failed')} onRetry={reload} />
        ) : (
          <EmptyTableState
            title={t(hasLocations ? 'gateway.empty_title_mobile_new' : 'gateway.empty_title_mobile')}
            description={onAdd && t('gateway.empty_description_mobile')}
          >
            {addButton('normal')}
          </EmptyTableState>
        )
      }
    />
  );
}

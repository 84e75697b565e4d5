/*
 * Shows the sites as a searchable list for the phone. The search text is state of the list, while
 * the address hash tells which row has its menu or dialog open. A row opens its site when tapped
 * and, for a user who may write, carries a menu that leads to the edit and delete dialogs.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useAccessRight } from '#src/access/use-access-right';
import { useFeatureFlags } from '#src/access/use-feature-flags';
import type { LocationRecord } from '#src/model/records';
import { modalDefinitions } from '#src/routing/modal-definitions';
import { useLocation } from '#src/routing/use-location';
import { readActionMenuItem } from '#src/widgets/buttons/action-menu-hash';
import { DialogActionsMenu, dialogAction } from '#src/widgets/buttons/dialog-actions-menu';
import { useLeaveDeletion } from '#src/widgets/buttons/use-leave-deletion';
import { useRowsWithEdited } from '#src/widgets/buttons/use-rows-with-edited';
import { MobileList } from '#src/widgets/mobile-lists/mobile-list';
import { MobileListItem } from '#src/widgets/mobile-lists/mobile-list-item';
import { matchesSiteName, openSite, type SiteListProps } from './site-list';
import { useSiteWording } from './use-site-wording';

/**
 * The rows come from `useRowsWithEdited`, not straight from `sites`: a site deleted during an edit
 * leaves `sites`, but its form has to live on to tell the user so.
 */
export function SiteListMobile({ sites, empty, actions }: SiteListProps) {
  const { t } = useTranslation();
  const wording = useSiteWording();
  const [searchText, setSearchText] = useState('');
  // With `Hall` searched and that site renamed to `Depot`, the name no longer matches, yet the row
  // stays while the hash carries its id.
  const { hash } = useLocation();
  return (
    <MobileList
      titleText={t(wording.title)}
      items={useRowsWithEdited(sites, 'edit')}
      mapCallback={(site) => <SiteListItem key={site.Id} site={site} />}
      // A row holds its dialog, and stays for that when a colleague gives the site another name.
      filterCallback={(site) => matchesSiteName(site, searchText) || readActionMenuItem(hash) === site.Id}
      searchText={searchText}
      setSearchText={setSearchText}
      searchPlaceholder={t(wording.search)}
      actions={actions}
      empty={empty}
    />
  );
}

function SiteListItem({ site }: { site: LocationRecord }) {
  const { t } = useTranslation();
  const wording = useSiteWording();
  // A reader gets no menu at all, unlike at the desk, where the buttons are there but disabled.
  const mayWrite = useAccessRight('WRITE', 'SITE');
  // Holds the address itself rather than `true` when the feature is on and there is one; otherwise
  // a falsy value takes the place of the line below.
  const showsAddress = useFeatureFlags().isFeatureFlagEnabled('locationMetadata') && site.Address;
  useLeaveDeletion(site.Id);
  return (
    <MobileListItem
      dataCy={`site-item-${site.Id}`}
      main={site.DisplayName}
      subs={[
        showsAddress && (
          <span key="address" data-cy="site-address">
            {site.Address}
          </span>
        ),
      ]}
      onClick={() => openSite(site)}
      actionsButton={
        mayWrite && (
          <DialogActionsMenu
            id={site.Id}
            variant="overflow"
            ariaLabel={t('mobile_options.site')}
            actions={[
              { ...dialogAction('edit', modalDefinitions.editSite, { site }), textKey: wording.edit },
              { ...dialogAction('delete', modalDefinitions.deleteSite, { site }), textKey: wording.delete },
            ]}
          />
        )
      }
    />
  );
}

/*
 * Shows the roles of a location as a searchable mobile list, with a dialog for adding a user. The
 * loading hook asks for the roles and reports how that went, while the rows themselves come from
 * the store, so a change made there shows without another request. One reload serves the retry
 * after a failed load, a failed addition and a failed change in a row.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useAccessRight } from '#src/access/use-access-right';
import { toSitePath } from '#src/model/identifiers';
import type { LocationRecord } from '#src/model/records';
import { modalDefinitions } from '#src/routing/modal-definitions';
import { listLocationPoliciesRequest } from '#src/service/requests/users';
import { useAppSelector } from '#src/store/store';
import { useHashModal } from '#src/widgets/dialogs/use-hash-modal';
import { MobileList } from '#src/widgets/mobile-lists/mobile-list';
import { AddUserButton } from '../add-user-button';
import { NoUsers } from '../no-users';
import { useAssociationList } from '../use-association-list';
import { UserListItem } from './user-list-item';

/** The roles that hold at a location, those given above it included. */
export function UsersPage({ location }: { location: LocationRecord }) {
  const { t } = useTranslation();
  const mayWrite = useAccessRight('WRITE', 'QUESSEL_POLICY');
  // Can be undefined, or left from an earlier visit, so the list stays empty until the hook says
  // that loading is done.
  const policies = useAppSelector((state) => state.policies[location.Id]);
  // Compared with the display name only, ignoring case: "an" finds ANN, but a role or an email
  // finds nothing.
  const [searchText, setSearchText] = useState('');
  const { listLoader, isLoaded, hasFailed, reload } = useAssociationList({
    api: listLocationPoliciesRequest,
    body: { SitePath: toSitePath(location.Id), IncludeInherited: true },
  });
  // One dialog for two buttons, the one among the list's actions and the one in the empty state.
  const add = useHashModal({
    modalDefinition: modalDefinitions.addUser,
    props: { locationId: location.Id, onFailure: reload },
  });

  return (
    <>
      <MobileList
        titleText={t('user.details.headerWithoutCount')}
        items={(isLoaded && policies) || []}
        mapCallback={(policy) => <UserListItem key={policy.Id} policy={policy} onFailure={reload} />}
        filterCallback={({ User }) =>
          (User?.DisplayName ?? '').toLowerCase().includes(searchText.toLowerCase())
        }
        searchText={searchText}
        setSearchText={setSearchText}
        actions={mayWrite && <AddUserButton variant="primary" onClick={add.showModal} />}
        listLoader={listLoader}
        loadingText={t('user.loading')}
        empty={<NoUsers hasFailed={hasFailed} onRetry={reload} onAdd={add.showModal} />}
      />
      {add.modal}
    </>
  );
}

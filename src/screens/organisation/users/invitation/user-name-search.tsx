/*
 * Lets a user be picked by typing: the text goes to the service as a prefix, and the users it
 * lists become suggestions. Only the text is kept in state. The user is worked out from the text
 * and the latest answer at each render, and an effect passes it to the caller, who never sees the
 * bare text.
 */
import { useEffect, useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { User } from '#src/model/wire-records';
import { useRequest } from '#src/service/hooks/use-request';
import { listUsersRequest } from '#src/service/requests/users';
import { useEventCallback } from '#src/shared/use-event-callback';
import { ResponsiveAutosuggest } from '#src/widgets/fields/responsive-autosuggest';

/**
 * In characters: "ne" asks for nothing, "new" does.
 */
const shortestPrefix = 3;

interface UserNameSearchProps {
  /** There is a user only while the text is the name of one that the service has suggested. */
  onChangeUser: (user: User | undefined) => void;
  controlId?: string;
}

export function UserNameSearch({ onChangeUser, controlId }: UserNameSearchProps) {
  const { t } = useTranslation();
  const [text, setText] = useState('');
  const { data, status, doRequest, cancel } = useRequest(listUsersRequest);
  const options = useMemo(() => data?.UserList.map(userToSuggestion) ?? [], [data]);

  // The whole name must match, case included: with "new" listed, "newt" gives no user.
  const user = data?.UserList.find(({ Name }) => Name === text);
  const report = useEventCallback(onChangeUser);
  // Runs after the first render too, so the caller starts with undefined.
  useEffect(() => report(user), [report, user]);

  // The cancel stands before the length check, so that shortening the text below the limit also
  // ends the search for the longer one.
  function search(UserNamePrefix: string) {
    cancel();
    // A failure shows in the status.
    if (UserNamePrefix.length >= shortestPrefix) doRequest({ UserNamePrefix }).catch(() => {});
  }

  return (
    <ResponsiveAutosuggest
      data-cy="username-input"
      controlId={controlId}
      autoFocus
      disableBrowserAutocorrect
      expandToViewport
      hideEnteredTextLabel
      value={text}
      options={options}
      placeholder={t('user.add.search_username')}
      ariaLabel={t('user.add.search_username')}
      clearAriaLabel={t('common.clear_search')}
      statusType={status === 'LOADING' ? 'loading' : status === 'ERROR' ? 'error' : undefined}
      loadingText={t('user.add.selector.loading')}
      errorText={t('user.add.selector.error.catchAll')}
      empty={t(status === 'SUCCESS' ? 'user.add.selector.error.notFound' : 'user.add.selector.help')}
      onChange={({ detail }) => setText(detail.value)}
      onLoadItems={({ detail }) => search(detail.filteringText)}
    />
  );
}

function userToSuggestion({ Name = '', DisplayName = '', Email }: User) {
  return {
    value: Name,
    label: DisplayName,
    description: Email && Email !== Name ? `${Email} (${Name})` : Name,
  };
}

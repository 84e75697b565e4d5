/*
 * Shows the user from the store's identity as the label of a dropdown, with ways to the projects
 * and out of the session. While no user is known, the block with name and e-mail is left out
 * together with its divider, but both actions remain, so signing out doesn't depend on the user's
 * details. Going to the projects only changes the address; signing out is handed the history to
 * redirect with.
 */
import { useTranslation } from 'react-i18next';
import { useAppContext } from '#src/context/app-context';
import { getHistory } from '#src/routing/hash-history';
import { topRoutes } from '#src/routing/routes';
import { signOutAndRedirect } from '#src/store/sign-out-and-redirect';
import { useAppSelector } from '#src/store/store';
import {
  DropdownMenuAction,
  DropdownMenuButton,
  DropdownMenuDivider,
  DropdownMenuItem,
} from '#src/widgets/header/header-dropdown';
import styles from './app-header.module.css';

/** Who is signed in, and the way out. */
export function UserMenu() {
  const { t } = useTranslation();
  const user = useAppSelector(({ identity }) => identity.user);
  const { dropdownItemHighlightColor } = useAppContext().brandConfig;
  // The translated label stands in only for a missing name, not for an empty one.
  return (
    <DropdownMenuButton
      text={user?.DisplayName ?? t('user.name')}
      iconName="user-profile"
      relativeTo="screen"
      maxWidth="60vw"
      data-cy="header-user-dropdown-menu"
    >
      {user && (
        <>
          <DropdownMenuItem>
            {user.DisplayName}
            <div className={styles.description}>
              {user.Email} ({user.Name})
            </div>
          </DropdownMenuItem>
          <DropdownMenuDivider />
        </>
      )}
      <DropdownMenuAction
        role="link"
        hoverColor={dropdownItemHighlightColor}
        data-cy="view-projects-btn"
        onClick={() => getHistory().push(topRoutes.projects.url())}
      >
        {t('projects.view')}
      </DropdownMenuAction>
      <DropdownMenuAction
        hoverColor={dropdownItemHighlightColor}
        data-cy="sign-out-btn"
        onClick={() => signOutAndRedirect({ history: getHistory() })}
      >
        {t('login.sign_out')}
      </DropdownMenuAction>
    </DropdownMenuButton>
  );
}

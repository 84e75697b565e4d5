/*
 * Turns the record of support links into a dropdown with one item per entry, in the record's own
 * order.
 */
import { Fragment } from 'react';
import { useTranslation } from 'react-i18next';
import { useSupportLinks } from '#src/screens/support/use-support-links';
import { ExternalLink } from '#src/widgets/buttons/external-link';
import {
  DropdownMenuButton,
  DropdownMenuDivider,
  DropdownMenuItem,
} from '#src/widgets/header/header-dropdown';
import styles from './app-header.module.css';

export function SupportMenu() {
  const { t } = useTranslation();
  // The entry's name is the React key and also picks the icon: 'feedback' gets an envelope, other
  // names pass none. The first entry has no divider before it, so three links make two dividers.
  const links = Object.entries(useSupportLinks());
  return (
    <DropdownMenuButton
      text={t('support.name')}
      iconName="contact"
      relativeTo="button"
      minWidth="30rem"
      maxWidth="30rem"
    >
      {links.map(([name, { href, text, description }], index) => (
        <Fragment key={name}>
          {index > 0 && <DropdownMenuDivider />}
          <DropdownMenuItem>
            <ExternalLink href={href} text={text} icon={name === 'feedback' ? 'envelope' : undefined} />
            <div className={styles.description}>{description}</div>
          </DropdownMenuItem>
        </Fragment>
      ))}
    </DropdownMenuButton>
  );
}

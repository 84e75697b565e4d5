import { Fragment } from 'react';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../../context/app-context';
import { ExternalLink, type ExternalLinkProps } from '../../../widgets/buttons/external-link';
import {
  DropdownMenuButton,
  DropdownMenuDivider,
  DropdownMenuItem,
} from '../../../widgets/header/header-dropdown';
import styles from './app-header.module.css';

/** Where to learn, to ask and to say what is missing. */
export function SupportMenu() {
  const { t } = useTranslation();
  const { helpLinks, brandLoginNameTrl } = useAppContext().brandConfig;
  const links: [name: string, addressTrl: string, icon?: ExternalLinkProps['icon']][] = [
    ['documentation', helpLinks.documentationHomeTrl],
    ['forum', helpLinks.forumTrl],
    ['feedback', helpLinks.feedbackLinkTemplateTrl, 'envelope'],
  ];
  return (
    <DropdownMenuButton text={t('support.name')} relativeTo="button" minWidth="30rem" maxWidth="30rem">
      {links.map(([name, addressTrl, icon], index) => (
        <Fragment key={name}>
          {index > 0 && <DropdownMenuDivider />}
          <DropdownMenuItem>
            <ExternalLink href={t(addressTrl)} text={t(`support.${name}`)} icon={icon} />
            <div className={styles.description}>
              {t(`support.${name}_description`, { product: t(brandLoginNameTrl) })}
            </div>
          </DropdownMenuItem>
        </Fragment>
      ))}
    </DropdownMenuButton>
  );
}

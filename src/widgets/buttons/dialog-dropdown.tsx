import { useTranslation } from 'react-i18next';
import type { useModalMenuItem } from '../dialogs/use-modal-menu-item';
import { ButtonDropdown } from '../kit-facade';

interface DialogDropdownProps {
  /** With false in the place of one that isn't offered now. The caller renders their dialogs. */
  entries: (ReturnType<typeof useModalMenuItem> | false)[];
  disabled?: boolean;
  'data-cy': string;
}

/** The desk's "Actions", each of which opens a dialog. */
export function DialogDropdown({ entries, ...props }: DialogDropdownProps) {
  const { t } = useTranslation();
  const offered = entries.filter((entry) => entry !== false);
  return (
    <ButtonDropdown
      {...props}
      expandToViewport
      items={offered.map(({ item }) => item)}
      onItemClick={(event) => {
        for (const { onClick } of offered) onClick(event);
      }}
    >
      {t('common.actions')}
    </ButtonDropdown>
  );
}

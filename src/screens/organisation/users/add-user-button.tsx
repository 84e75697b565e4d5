/*
 * Offers the button for adding a user to those who may write QUESSEL_POLICY and draws nothing for
 * others; offline it stays visible but disabled.
 */
import { useTranslation } from 'react-i18next';
import { useAccessRight } from '#src/access/use-access-right';
import { useAppContext } from '#src/context/app-context';
import { AppButton } from '#src/widgets/buttons/app-button';

export function AddUserButton(props: { variant: 'primary' | 'normal'; onClick: () => void }) {
  const { t } = useTranslation();
  const { online } = useAppContext();
  const mayWrite = useAccessRight('WRITE', 'QUESSEL_POLICY');
  return (
    mayWrite && (
      <AppButton {...props} data-cy="add-user-button" disabled={!online}>
        {t('user.add.header')}
      </AppButton>
    )
  );
}

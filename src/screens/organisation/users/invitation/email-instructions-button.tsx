import { useTranslation } from 'react-i18next';
import { AppButton } from '../../../../widgets/buttons/app-button';
import { useEmailInstructions } from './use-email-instructions';

export function EmailInstructionsButton({ emails }: { emails: string[] }) {
  const { t } = useTranslation();
  const openMail = useEmailInstructions(emails);
  return (
    <AppButton iconName="external" iconAlign="right" disabled={emails.length === 0} onClick={openMail}>
      {t('user.email.email_instructions')}
    </AppButton>
  );
}

/*
 * Draws the button that opens the instruction mail for the given addresses, and disables it when
 * the list is empty, since the mail would then have nobody to go to.
 */
import { useTranslation } from 'react-i18next';
import { AppButton } from '#src/widgets/buttons/app-button';
import { useEmailInstructions } from './use-email-instructions';

export function EmailInstructionsButton({ emails, className }: { emails: string[]; className?: string }) {
  const { t } = useTranslation();
  const openMail = useEmailInstructions(emails);
  return (
    <AppButton
      className={className}
      iconName="external"
      iconAlign="right"
      disabled={emails.length === 0}
      onClick={openMail}
    >
      {t('user.email.email_instructions')}
    </AppButton>
  );
}

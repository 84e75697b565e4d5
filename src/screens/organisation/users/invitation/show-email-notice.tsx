import { showContentAlert } from '#src/store/flash-messages';
import { Spacer } from '#src/widgets/panels/spacer';
import { EmailInstructionsButton } from './email-instructions-button';

/** The service tells nobody of a new role, so the reminder to do that stays until it is dismissed. */
export function showEmailNotice(email: string | undefined): void {
  const content = [
    { phrase: 'user.email.email_instructions_message' },
    <Spacer key="space" />,
    // The brand's blue couldn't be read on the message's.
    email && <EmailInstructionsButton key="button" className="do-not-overwrite-style" emails={[email]} />,
  ];
  void showContentAlert(content, 'info', 0);
}

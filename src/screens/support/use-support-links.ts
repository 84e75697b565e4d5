/*
 * Builds the three support links from the brand's translation keys, ready to be shown.
 */
import { useTranslation } from 'react-i18next';
import { useAppContext } from '#src/context/app-context';

/**
 * One shape stands for all three, as the same helper makes them; a new link should be made by it
 * too.
 */
export type SupportLink = ReturnType<typeof useSupportLinks>['forum'];

/** Where to learn, to ask and to say what is missing. */
export function useSupportLinks() {
  const { t } = useTranslation();
  const { helpLinks, brandLoginNameTrl } = useAppContext().brandConfig;
  // All three arguments are translation keys, the address included. The product name is translated
  // first, then put into the description.
  const link = (addressTrl: string, text: string, description: string) => ({
    href: t(addressTrl),
    text: t(text),
    description: t(description, { product: t(brandLoginNameTrl) }),
  });
  return {
    documentation: link(
      helpLinks.documentationHomeTrl,
      'support.documentation',
      'support.documentation_description',
    ),
    forum: link(helpLinks.forumTrl, 'support.forum', 'support.forum_description'),
    feedback: link(helpLinks.feedbackLinkTemplateTrl, 'support.feedback', 'support.feedback_description'),
  };
}

import { useTranslation } from 'react-i18next';
import { useAppContext } from '#src/context/app-context';

export type SupportLink = ReturnType<typeof useSupportLinks>['forum'];

/** Where to learn, to ask and to say what is missing. */
export function useSupportLinks() {
  const { t } = useTranslation();
  const { helpLinks, brandLoginNameTrl } = useAppContext().brandConfig;
  const link = (name: string, addressTrl: string) => ({
    href: t(addressTrl),
    text: t(`support.${name}`),
    description: t(`support.${name}_description`, { product: t(brandLoginNameTrl) }),
  });
  return {
    documentation: link('documentation', helpLinks.documentationHomeTrl),
    forum: link('forum', helpLinks.forumTrl),
    feedback: link('feedback', helpLinks.feedbackLinkTemplateTrl),
  };
}

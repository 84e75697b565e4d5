import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { TranslatedText } from '#src/i18n/translated-text';
import { Alert, SpaceBetween } from '#src/widgets/kit-facade';

interface ConsequenceProps {
  subtitle: string;
  note: string;
  values: Record<string, unknown>;
  type: 'warning' | 'info';
  /** The field in which the user answers. */
  children: ReactNode;
}

/** The body of a dialog that asks before it changes the hierarchy, and says what will follow. */
export function Consequence({ subtitle, note, values, type, children }: ConsequenceProps) {
  const { t } = useTranslation();
  return (
    <SpaceBetween size="m">
      <div>
        <TranslatedText i18nKey={subtitle} values={values} components={{ b: <b /> }} />
      </div>
      <Alert type={type} statusIconAriaLabel={t('common.info')}>
        {t(note)}
      </Alert>
      {children}
    </SpaceBetween>
  );
}

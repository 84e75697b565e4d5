import { cloneElement, type ReactElement } from 'react';
import { Trans, useTranslation } from 'react-i18next';

interface TranslatedTextProps {
  i18nKey: string;
  /** The element that shows the span of each tag. A self-closing tag shows the element's own content. */
  components: Record<string, ReactElement<{ children?: React.ReactNode }>>;
  values?: Record<string, unknown>;
  tOptions?: Record<string, unknown>;
}

/** A text with markup such as `<b>` in it. */
export function TranslatedText({ i18nKey, components, values, tOptions }: TranslatedTextProps) {
  const { t } = useTranslation();
  const text = t(i18nKey, { ...tOptions, skipInterpolation: true });
  // `Trans` prefers an element's own content to the text between the tags.
  const elements = Object.entries(components).map(([tag, element]) => [
    tag,
    text.includes(`<${tag}/>`) ? element : cloneElement(element, { children: undefined }),
  ]);
  return (
    <Trans
      t={t}
      i18nKey={i18nKey}
      components={Object.fromEntries(elements)}
      values={values}
      tOptions={tOptions}
    />
  );
}

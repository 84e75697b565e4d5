import { useCallback, useContext } from 'react';
import { createKitContext } from './kit-context';

const TEXT_NAMESPACE = '@orvanta/kelvraui-components-react';

type MessageFormatter = (values: Readonly<Record<string, string | number>>) => string;
/** Makes the final value of a text with placeholders, such as a function of the page number. */
type FormatterFactory<Value> = (format: MessageFormatter) => Value;

interface KitI18n {
  locale: string | null;
  format<Value>(
    namespace: string,
    componentId: string,
    key: string,
    provided: Value,
    factory?: FormatterFactory<Value>,
  ): Value;
}

/** The kit's own texts. Without a provider a component shows the texts that it is given. */
export const KitI18nContext = createKitContext<KitI18n>({
  locale: null,
  format: (_namespace, _componentId, _key, provided) => provided,
});

export function useKitI18n(componentId: string) {
  const { format } = useContext(KitI18nContext);
  return useCallback(
    <Value>(key: string, provided: Value, factory?: FormatterFactory<Value>): Value =>
      format(TEXT_NAMESPACE, componentId, key, provided, factory),
    [format, componentId],
  );
}

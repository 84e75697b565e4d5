import { type ComponentType, useState } from 'react';
import type { TextControlProps } from '#src/kit/forms/text/text-control';

/** Makes the states of a text control, each of which keeps what is typed into it. */
export function showWithText<Props extends TextControlProps>(
  Control: ComponentType<Props>,
  common: NoInfer<Props>,
  inlineSize: number,
) {
  return (props: Partial<Props> = {}) =>
    () => {
      const [value, setValue] = useState(props.value ?? common.value);
      return (
        <div style={{ inlineSize }}>
          <Control {...common} {...props} value={value} onChange={({ detail }) => setValue(detail.value)} />
        </div>
      );
    };
}

import { type ReactNode, useState } from 'react';

interface CustomPreferenceSlotProps<Custom> {
  initialValue: Custom | undefined;
  render(value: Custom | undefined, setValue: (value: Custom) => void): ReactNode;
  onChange(value: Custom): void;
}

/** Keeps a value of its own, as the preferences can't hold an absent one, such as that of an emptied field. */
export function CustomPreferenceSlot<Custom>({
  initialValue,
  render,
  onChange,
}: CustomPreferenceSlotProps<Custom>) {
  const [value, setValue] = useState(() => initialValue);
  return render(value, (changed) => {
    setValue(() => changed);
    onChange(changed);
  });
}

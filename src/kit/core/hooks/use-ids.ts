import { useId, useState } from 'react';

let instanceCount = 0;

/** An id that also differs from those of the page's earlier loads. */
export function useInstanceId(): string {
  const [id] = useState(() => `${instanceCount++}-${Date.now()}-${Math.round(Math.random() * 10_000)}`);
  return id;
}

export function usePrefixedId(prefix = ''): string {
  return prefix + useId();
}

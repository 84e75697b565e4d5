import { useEffect, useState } from 'react';
import type { OnDemand } from './on-demand';

/**
 * Loads code and returns it once it is there. `lazy` would do, but React holds back whatever follows a `Suspense`
 * fallback for 300 ms.
 */
export function useOnDemand<Value>(code: OnDemand<Value> | undefined): Value | undefined {
  const [outcome, setOutcome] = useState<{ code: OnDemand<Value>; error?: unknown }>();
  useEffect(() => {
    code?.load().then(
      () => setOutcome({ code }),
      (error) => setOutcome({ code, error }),
    );
  }, [code]);
  if (outcome?.error && outcome.code === code) throw outcome.error;
  return code?.value;
}

import { useCallback, useState } from 'react';
import { type BrandConfig, brandConfig as partnerBrand } from '#src/brand/brand-config';

/** `setBrand` is told the style of the project at hand, and sets the brand that goes with it. */
export function useBrand() {
  const [brandConfig, setBrandConfig] = useState(() => loadBrandConfig());
  const setBrand = useCallback((styleId?: string) => setBrandConfig(loadBrandConfig(styleId)), []);
  return { brandConfig, setBrand };
}

/** A build holds the brand of its own partner only, so that one goes with every style and nothing changes. */
export function loadBrandConfig(_styleId?: string): BrandConfig {
  return partnerBrand;
}

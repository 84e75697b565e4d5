import { useCallback, useState } from 'react';
import { type BrandConfig, brandConfig as partnerBrand } from '#src/brand/brand-config';

/** The brand follows the style of the project that is signed in to. */
export function useBrand() {
  const [brandConfig, setBrandConfig] = useState(() => loadBrandConfig());
  const setBrand = useCallback((styleId?: string) => setBrandConfig(loadBrandConfig(styleId)), []);
  return { brandConfig, setBrand };
}

/** A build holds the brand of its own partner only, which therefore serves every style. */
export function loadBrandConfig(_styleId?: string): BrandConfig {
  return partnerBrand;
}

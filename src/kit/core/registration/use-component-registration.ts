import { type RefCallback, useContext } from 'react';
import { useKeyboardFocusMarker } from '../focus/use-keyboard-focus-marker';
import { isVisualRefresh } from '../looks/visual-refresh';
import { KitBuildContext } from './kit-build';
import { PACKAGE_SOURCE, PACKAGE_VERSION, SECOND_PACKAGE_VERSION, THEME_NAME } from './kit-identity';
import { type UsageConfiguration, useUsageMetrics } from './usage-metrics';
import { useMetadataRootRef } from './use-metadata-root-ref';
import { recordPackageVersion } from './version-registry';

// Both builds are on the page from the start, though the second is fetched only with a screen that needs it.
recordPackageVersion(PACKAGE_SOURCE, PACKAGE_VERSION);
recordPackageVersion(PACKAGE_SOURCE, SECOND_PACKAGE_VERSION);

/** Called by every public component. Its ref belongs on the component's root element. */
export function useComponentRegistration(
  name: string,
  configuration?: UsageConfiguration,
  analyticsMetadata?: Readonly<Record<string, unknown>>,
): { __internalRootRef: RefCallback<HTMLElement> } {
  const { version, reduced } = useContext(KitBuildContext);
  const theme = isVisualRefresh() ? 'vr' : THEME_NAME;
  useUsageMetrics(
    name,
    { packageSource: PACKAGE_SOURCE, packageVersion: version, theme },
    reduced ? undefined : configuration,
  );
  useKeyboardFocusMarker();
  const analytics = reduced ? configuration?.props : analyticsMetadata;
  return { __internalRootRef: useMetadataRootRef(name, version, { ...analytics }) };
}

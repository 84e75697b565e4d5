import { createKitContext } from './kit-context';

interface CollectionPreferencesMetadata {
  tableContentDensity?: string;
  tableHasStripedRows?: boolean;
  tableHasHiddenColumns?: boolean;
  tableHasStickyColumns?: boolean;
}

/** How the table around its preferences is shown, for their usage metrics. */
export const CollectionPreferencesMetadataContext = createKitContext<CollectionPreferencesMetadata>({});

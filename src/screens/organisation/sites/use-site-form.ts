import { useState } from 'react';
import type { LocationRecord } from '#src/model/records';
import type { Place, Site } from '#src/model/wire-records';
import { useChangedFields } from '#src/widgets/dialogs/use-changed-fields';

/** What the dialogs that add or edit a site or a location ask for. */
export function useSiteForm(stored?: LocationRecord) {
  const [name, setName] = useState(stored?.DisplayName ?? '');
  const [place, setPlace] = useState<Place | undefined>(
    stored && { DisplayText: stored.Address, PlaceGeometry: stored.Geolocation },
  );
  const [companyName, setCompanyName] = useState(stored?.CompanyName);
  const [isLookingUp, setLoading] = useState(false);
  const entered = {
    DisplayName: name,
    CompanyName: companyName || undefined,
    // Together, as an address would lie elsewhere with the coordinates of another.
    place: { Address: place?.DisplayText || undefined, Geolocation: place?.PlaceGeometry },
  };
  const changed = useChangedFields(entered);

  return {
    name,
    setName,
    isLookingUp,
    /** The props of `SiteAddressFields`. */
    address: { place, companyName, setPlace, setCompanyName, setLoading },
    /** What the service gets, besides the path. */
    fields: toSite(entered),
    /** Those of them that the user has changed. */
    changed: toSite(changed),
    clear() {
      setName('');
      setPlace(undefined);
      setCompanyName(undefined);
    },
  };
}

function toSite({ place, ...fields }: Site & { place?: Site }): Site {
  return { ...fields, ...place };
}

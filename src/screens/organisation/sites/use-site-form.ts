import { useState } from 'react';
import type { LocationRecord } from '#src/model/records';
import type { Place } from '#src/model/wire-records';

/** What the dialogs that add or edit a site or a location ask for. */
export function useSiteForm(stored?: LocationRecord) {
  const [name, setName] = useState(stored?.DisplayName ?? '');
  const [place, setPlace] = useState<Place | undefined>(
    stored && { DisplayText: stored.Address, PlaceGeometry: stored.Geolocation },
  );
  const [companyName, setCompanyName] = useState(stored?.CompanyName);
  const [isLookingUp, setLoading] = useState(false);

  return {
    name,
    setName,
    isLookingUp,
    /** The props of `SiteAddressFields`. */
    address: { place, companyName, setPlace, setCompanyName, setLoading },
    /** What the service gets, besides the path. */
    fields: {
      DisplayName: name,
      Address: place?.DisplayText || undefined,
      Geolocation: place?.PlaceGeometry,
      CompanyName: companyName || undefined,
    },
    clear() {
      setName('');
      setPlace(undefined);
      setCompanyName(undefined);
    },
  };
}

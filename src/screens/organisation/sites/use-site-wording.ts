/*
 * Chooses between two fixed tables of translation keys by whether there is a location hierarchy.
 * Both tables stand outside the hook, so callers get the same object on each render until that
 * answer changes.
 */
import { useHasLocationHierarchy } from '#src/access/use-has-location-hierarchy';

const ofSites = {
  title: 'site.name_plural',
  search: 'site.filtering.placeholder',
  add: 'site.add.add',
  edit: 'site.edit',
  editDescription: 'site.edit_description',
  name: 'site.site_name',
  delete: 'site.delete.delete',
  notDeleted: 'errors.invalid_request.delete_site',
  empty: 'site.empty-title',
  howToAdd: 'site.empty-description',
  cannotAdd: 'site.empty-description-cannot-add',
};

/**
 * The type comes from the other table, so a key added there without its counterpart here doesn't
 * compile.
 */
const ofLocations: typeof ofSites = {
  title: 'common.location_plural',
  search: 'hierarchy.filtering.placeholder',
  add: 'hierarchy.assign.add_location',
  edit: 'hierarchy.actions.edit',
  editDescription: 'site.edit_description_new',
  name: 'hierarchy.location_name',
  delete: 'hierarchy.actions.delete',
  notDeleted: 'errors.invalid_request.delete_site_new',
  empty: 'site.empty-title-new',
  howToAdd: 'site.empty-description-new',
  cannotAdd: 'site.empty-description-cannot-add-new',
};

/** The keys of the texts: a project with a hierarchy speaks of locations, one without of sites. */
export function useSiteWording() {
  return useHasLocationHierarchy() ? ofLocations : ofSites;
}

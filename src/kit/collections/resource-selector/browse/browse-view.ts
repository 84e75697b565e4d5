/** Where the user is in the store. */
export interface BrowseView {
  currentView: 'buckets' | 'objects' | 'versions';
  /** The bucket, the folders in it and at last the object whose versions are shown. */
  breadcrumbs: readonly string[];
  /** The name, key or version of the selected row. */
  selectedItem: string | null;
}

type BrowseAction =
  | { type: 'browse-buckets' }
  | { type: 'browse-objects' | 'browse-versions'; breadcrumbs: readonly string[] }
  | { type: 'select-item'; item: string };

export const initialBrowseView: BrowseView = { currentView: 'buckets', breadcrumbs: [], selectedItem: null };

export function browseViewReducer(view: BrowseView, action: BrowseAction): BrowseView {
  switch (action.type) {
    case 'browse-buckets':
      return initialBrowseView;
    case 'browse-objects':
      return { currentView: 'objects', breadcrumbs: action.breadcrumbs, selectedItem: null };
    case 'browse-versions':
      return { currentView: 'versions', breadcrumbs: action.breadcrumbs, selectedItem: null };
    case 'select-item':
      return { ...view, selectedItem: action.item };
  }
}

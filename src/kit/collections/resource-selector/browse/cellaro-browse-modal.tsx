/*
 * Lets the user walk from the buckets through folders to the versions of an object, and submits
 * the selected row as a resource. One reducer holds the place and the selection. Tables report
 * selections and lead deeper, breadcrumbs lead back, and each move clears the selection and brings
 * a fresh table. On submit the address is put together from the breadcrumbs and the selected item.
 */
import { type ReactNode, useReducer, useRef } from 'react';
import type { Focusable } from '#src/kit/core/hooks/use-refs';
import { useUpdateEffect } from '#src/kit/core/hooks/use-update-effect';
import { isVisualRefresh } from '#src/kit/core/looks/visual-refresh';
import { InternalButton } from '#src/kit/display/buttons/button/button';
import { type ModalPlacementProps, ModalPortal } from '#src/kit/display/panels/modal/modal-portal';
import { InternalBreadcrumbGroup } from '#src/kit/layout/navigation/breadcrumbs/internal-breadcrumb-group';
import { InternalSpaceBetween } from '#src/kit/layout/space-between/space-between';
import type {
  CellaroBucket,
  CellaroObject,
  CellaroVersion,
  FetchBuckets,
  FetchObjects,
  FetchVersions,
  SelectableItemsType,
} from '../cellaro-store';
import { type CellaroTexts, useCellaroI18n } from '../cellaro-texts';
import { type CellaroResource, makeCellaroUri } from '../cellaro-uri';
import styles from './browse.module.css';
import { browseViewReducer, initialBrowseView } from './browse-view';
import { BucketsTable } from './buckets-table';
import { ObjectsTable } from './objects-table';
import { VersionsTable } from './versions-table';

/** What the user can look through and choose. */
export interface CellaroBrowsing extends Pick<ModalPlacementProps, 'getModalRoot' | 'removeModalRoot'> {
  selectableItemsTypes: readonly SelectableItemsType[];
  fetchBuckets: FetchBuckets;
  fetchObjects: FetchObjects;
  fetchVersions: FetchVersions;
  /** The ids of the columns to show. */
  bucketsVisibleColumns: readonly string[];
  objectsVisibleColumns: readonly string[];
  versionsVisibleColumns: readonly string[];
  /** By default whatever isn't selectable is disabled. */
  bucketsIsItemDisabled?: (bucket: CellaroBucket) => boolean;
  objectsIsItemDisabled?: (object: CellaroObject) => boolean;
  versionsIsItemDisabled?: (version: CellaroVersion) => boolean;
  i18nStrings?: CellaroTexts;
}

interface CellaroBrowseModalProps extends CellaroBrowsing {
  /**
   * Shown between the breadcrumbs and the table, whichever view is open.
   */
  alert?: ReactNode;
  /**
   * Neither this nor onDismiss closes the modal by itself, because it is drawn as visible
   * throughout. The owner has to stop rendering it.
   */
  onSubmit: (resource: CellaroResource) => void;
  onDismiss: () => void;
}

/** Leads from the buckets down to the versions of an object. It exists while it is open. */
export function CellaroBrowseModal({
  selectableItemsTypes,
  onSubmit,
  onDismiss,
  ...props
}: CellaroBrowseModalProps) {
  const i18n = useCellaroI18n(props.i18nStrings);
  const { texts, getText } = i18n;
  // Each mount starts at the buckets with nothing selected, so reopening doesn't return to the
  // former place.
  const [view, dispatch] = useReducer(browseViewReducer, initialBrowseView);
  const { currentView, breadcrumbs, selectedItem } = view;
  // Given to whichever table is shown, which forwards the focus to its text filter.
  const filter = useRef<Focusable>(null);
  // The link that led here has gone with its table.
  useUpdateEffect(() => filter.current?.focus(), [breadcrumbs]);

  function submit() {
    // Covers both forms of no selection: null after a move, and the empty text that a table
    // reports. The submit button is disabled by the same test.
    if (!selectedItem) return;
    // Among versions the breadcrumbs already end with the object, so the selected item is the
    // version. In the other views it is the last part of the address. With breadcrumbs ['logs']
    // and 'a.txt' selected, the address is made from ['logs', 'a.txt']; with breadcrumbs ['logs',
    // 'a.txt'] and 'v1' selected, it is the same address plus the versionId 'v1'.
    onSubmit(
      currentView === 'versions'
        ? { uri: makeCellaroUri(breadcrumbs), versionId: selectedItem }
        : { uri: makeCellaroUri([...breadcrumbs, selectedItem]) },
    );
  }

  // Every place carries the full path that leads to it. Breadcrumbs ['a', 'b'] give the root with
  // [], a with ['a'] and b with ['a', 'b'].
  const places = [
    { text: getText('modalBreadcrumbRootItem') ?? '', path: [] },
    ...breadcrumbs.map((text, index) => ({ text, path: breadcrumbs.slice(0, index + 1) })),
  ];
  // The empty path means the list of buckets, any other a list of objects. The versions view is
  // opened only by the dispatch of the objects table below.
  const goTo = (path: readonly string[]) =>
    dispatch(path.length === 0 ? { type: 'browse-buckets' } : { type: 'browse-objects', breadcrumbs: path });

  // What the three tables share. With the path as JSON for a key, ['a', 'b'] and ['a,b'] stay
  // apart, where joining the names with a comma would make them the same.
  const table = {
    // Another place is another table, with a filter and a selection of its own.
    key: JSON.stringify(breadcrumbs),
    ref: filter,
    i18n,
    // The reducer keeps the same breadcrumbs array when an item is selected. The focus effect
    // above therefore doesn't run, and the focus stays in the table instead of jumping to the
    // filter.
    onSelect: (item: string) => dispatch({ type: 'select-item', item }),
  };

  return (
    <ModalPortal
      visible
      size="max"
      getModalRoot={props.getModalRoot}
      removeModalRoot={props.removeModalRoot}
      closeAriaLabel={texts.labelModalDismiss}
      header={getText('modalTitle')}
      onDismiss={onDismiss}
      footer={
        <InternalSpaceBetween className={styles.buttons} direction="horizontal" size="xs">
          <InternalButton variant="link" formAction="none" onClick={onDismiss}>
            {getText('modalCancelButton')}
          </InternalButton>
          <InternalButton variant="primary" formAction="none" disabled={!selectedItem} onClick={submit}>
            {getText('modalSubmitButton')}
          </InternalButton>
        </InternalSpaceBetween>
      }
    >
      <InternalSpaceBetween className={styles.content} size={isVisualRefresh() ? 'xxs' : 'xs'}>
        <InternalBreadcrumbGroup
          ariaLabel={getText('labelBreadcrumbs')}
          expandAriaLabel={texts.labelExpandBreadcrumbs}
          items={places}
          onFollow={(event) => {
            // The move happens inside the modal, so the link must not navigate the page.
            event.preventDefault();
            // Compares by identity, which relies on the breadcrumb group handing back the object
            // it was given. Folders of the same name at different depths are thus told apart, as a
            // comparison of texts could not do.
            const place = places.find((candidate) => candidate === event.detail.item);
            if (place) goTo(place.path);
          }}
        />
        {props.alert}
        {currentView === 'buckets' && (
          <BucketsTable
            {...table}
            key={table.key}
            selectableItemsTypes={selectableItemsTypes}
            fetchData={props.fetchBuckets}
            visibleColumns={props.bucketsVisibleColumns}
            isItemDisabled={props.bucketsIsItemDisabled}
            onDrilldown={({ Name = '' }) => goTo([Name])}
          />
        )}
        {currentView === 'objects' && (
          <ObjectsTable
            {...table}
            key={table.key}
            pathSegments={breadcrumbs}
            selectableItemsTypes={selectableItemsTypes}
            fetchData={props.fetchObjects}
            visibleColumns={props.objectsVisibleColumns}
            isItemDisabled={props.objectsIsItemDisabled}
            onDrilldown={({ Key = '', IsFolder }) =>
              dispatch({
                type: IsFolder ? 'browse-objects' : 'browse-versions',
                breadcrumbs: [...breadcrumbs, Key],
              })
            }
          />
        )}
        {currentView === 'versions' && (
          <VersionsTable
            {...table}
            key={table.key}
            pathSegments={breadcrumbs}
            fetchData={props.fetchVersions}
            visibleColumns={props.versionsVisibleColumns}
            isItemDisabled={props.versionsIsItemDisabled}
          />
        )}
      </InternalSpaceBetween>
    </ModalPortal>
  );
}

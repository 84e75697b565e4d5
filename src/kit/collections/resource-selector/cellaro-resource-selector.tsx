/*
 * Joins an address bar and a browsing dialog into one control for a resource that the owner holds.
 * Typing in the bar and choosing in the dialog both end in onChange, and the new resource shows
 * once the owner passes it back. Local state is just whether the dialog is open, plus a ref that
 * remembers a choice until the dialog has closed. The alert is drawn in one of two places,
 * depending on that state.
 */
import { type ReactNode, type Ref, useEffect, useRef, useState } from 'react';
import { useFormFieldContext } from '#src/kit/core/contexts/form-field';
import { type ComponentEventHandler, emitEvent } from '#src/kit/core/events/component-event';
import { assertSafeHref } from '#src/kit/core/events/safe-href';
import { type Focusable, useFocusForwarding } from '#src/kit/core/hooks/use-refs';
import { pickRootProps, type RootProps, setDisplayName } from '#src/kit/core/registration/root-props';
import { useComponentRegistration } from '#src/kit/core/registration/use-component-registration';
import { InternalBox } from '#src/kit/display/text/box/internal-box';
import { CellaroInContextSelector } from './address-bar/cellaro-in-context-selector';
import { CellaroBrowseModal, type CellaroBrowsing } from './browse/cellaro-browse-modal';
import type { FetchBuckets, FetchObjects, FetchVersions } from './cellaro-store';
import type { CellaroResource } from './cellaro-uri';

/**
 * The browsing settings are optional here. Without selectableItemsTypes the list is empty, so the
 * objects table disables its rows unless objectsIsItemDisabled says otherwise.
 */
export interface CellaroResourceSelectorProps extends RootProps, Partial<CellaroBrowsing> {
  ref?: Ref<Focusable>;
  fetchBuckets: FetchBuckets;
  fetchObjects: FetchObjects;
  /**
   * Used by the address bar as well as the dialog, so it can be called without any browsing.
   */
  fetchVersions: FetchVersions;
  /** The owner keeps it. */
  resource: CellaroResource;
  /** A change of the address also tells what is wrong with it. */
  onChange?: ComponentEventHandler<{ resource: CellaroResource; errorText?: string }>;
  /** Where the resource can be looked at. */
  viewHref?: string;
  invalid?: boolean;
  inputPlaceholder?: string;
  inputAriaDescribedby?: string;
  /** Stands below the address, and in the dialog while that is open. */
  alert?: ReactNode;
  ariaLabel?: string;
  ariaLabelledby?: string;
  ariaDescribedby?: string;
}

/** Lets the user type or look up the address of something in the object store. */
export function CellaroResourceSelector({
  ref,
  resource,
  onChange,
  viewHref,
  alert,
  selectableItemsTypes = [],
  bucketsVisibleColumns = ['Name', 'CreationDate'],
  objectsVisibleColumns = ['Key', 'LastModified', 'Size'],
  versionsVisibleColumns = ['ID', 'LastModified', 'Size'],
  ...props
}: CellaroResourceSelectorProps) {
  assertSafeHref('CellaroResourceSelector', viewHref);
  const { __internalRootRef } = useComponentRegistration('CellaroResourceSelector');
  const { ariaLabelledby, ariaDescribedby } = useFormFieldContext(props);
  const bar = useRef<Focusable>(null);
  // The owner's ref leads to the address bar, the same target that gets the focus after a choice.
  useFocusForwarding(ref, bar);

  // The dialog is mounted only while this is true, so what it keeps in its own state is gone after
  // closing.
  const [isBrowsing, setIsBrowsing] = useState(false);
  // The dialog gives the focus back to the button that opened it, but who has chosen goes on with the address.
  const hasChosen = useRef(false);
  // Runs on mount and whenever the dialog opens or closes. Without a choice, as on mount or after
  // a dismissal, it leaves the focus alone.
  useEffect(() => {
    if (isBrowsing || !hasChosen.current) return;
    // Used up at once; otherwise dismissing the dialog the next time would also move the focus to
    // the address.
    hasChosen.current = false;
    bar.current?.focus();
  }, [isBrowsing]);

  return (
    // biome-ignore lint/a11y/useSemanticElements: the label of the form field around it names it.
    <div
      {...pickRootProps(props)}
      ref={__internalRootRef}
      role="group"
      aria-label={props.ariaLabel}
      aria-labelledby={ariaLabelledby}
      aria-describedby={ariaDescribedby}
    >
      <CellaroInContextSelector
        ref={bar}
        resource={resource}
        selectableItemsTypes={selectableItemsTypes}
        fetchVersions={props.fetchVersions}
        viewHref={viewHref}
        invalid={props.invalid}
        inputPlaceholder={props.inputPlaceholder}
        inputAriaDescribedby={props.inputAriaDescribedby}
        i18nStrings={props.i18nStrings}
        onChange={(changed, errorText) => emitEvent(onChange, { resource: changed, errorText })}
        onBrowse={() => setIsBrowsing(true)}
      />
      {alert && !isBrowsing && <InternalBox margin={{ top: 's' }}>{alert}</InternalBox>}
      {isBrowsing && (
        <CellaroBrowseModal
          alert={alert}
          i18nStrings={props.i18nStrings}
          selectableItemsTypes={selectableItemsTypes}
          fetchBuckets={props.fetchBuckets}
          fetchObjects={props.fetchObjects}
          fetchVersions={props.fetchVersions}
          bucketsVisibleColumns={bucketsVisibleColumns}
          objectsVisibleColumns={objectsVisibleColumns}
          versionsVisibleColumns={versionsVisibleColumns}
          bucketsIsItemDisabled={props.bucketsIsItemDisabled}
          objectsIsItemDisabled={props.objectsIsItemDisabled}
          versionsIsItemDisabled={props.versionsIsItemDisabled}
          getModalRoot={props.getModalRoot}
          removeModalRoot={props.removeModalRoot}
          onDismiss={() => setIsBrowsing(false)}
          onSubmit={(chosen) => {
            // No errorText goes with it, so an owner that stores the text from each change drops
            // an earlier error here.
            emitEvent(onChange, { resource: chosen });
            // Must be set by the time the effect sees the dialog closed. A ref is enough, since
            // the change of isBrowsing brings the render that runs the effect.
            hasChosen.current = true;
            setIsBrowsing(false);
          }}
        />
      )}
    </div>
  );
}
setDisplayName(CellaroResourceSelector, 'CellaroResourceSelector');

/*
 * Offers edit, move and delete for the selected location and renders the dialog that is open. The
 * root location is treated as no selection, which disables the menu. Moving depends on a feature
 * flag, for its entry and its dialog alike.
 */
import { useFeatureFlags } from '#src/access/use-feature-flags';
import { useRootLocation } from '#src/access/use-locations';
import type { LocationRecord } from '#src/model/records';
import { modalDefinitions } from '#src/routing/modal-definitions';
import { useLocation } from '#src/routing/use-location';
import { DialogDropdown } from '#src/widgets/buttons/dialog-dropdown';
import { useDialogSubject } from '#src/widgets/dialogs/use-dialog-subject';
import { useDropFragment } from '#src/widgets/dialogs/use-drop-fragment';
import { useModalMenuItem } from '#src/widgets/dialogs/use-modal-menu-item';

export function LocationActionsMenu({ location: selected }: { location?: LocationRecord }) {
  const mayMove = useFeatureFlags().isFeatureFlagEnabled('assetManagement7');
  const root = useRootLocation();
  const location = selected?.Id === root?.Id ? undefined : selected;
  const isEditing = useLocation().hash === `#${modalDefinitions.editLocation.id}`;
  // Unlike a deletion an edit outlasts its row, and tells that the location is gone.
  const edited = useDialogSubject(location, isEditing);
  const edit = useModalMenuItem(modalDefinitions.editLocation, { location: edited });
  const move = useModalMenuItem(modalDefinitions.moveLocation, { location });
  const deletion = useModalMenuItem(modalDefinitions.deleteLocation, { location });
  const modal = edit.modal || (mayMove && move.modal) || deletion.modal;
  // Drops the fragment of a dialog that has no subject. An edit is judged by `edited`, which may
  // outlast the selection; judged by `location`, it would be closed as soon as its row went.
  useDropFragment(Boolean(modal) && !(isEditing ? edited : location));

  return (
    <>
      <DialogDropdown
        data-cy="location-actions"
        disabled={!location}
        entries={[edit, mayMove && move, deletion]}
      />
      {modal}
    </>
  );
}

/*
 * Holds what the shell lays over a page, with code that is fetched on demand: the menu's dialogs
 * and the getting-started guide. One shared state keeps the key of the open dialog, so that code
 * elsewhere opens one through openMenuDialog while MenuDialog draws it.
 */
import { useEffect } from 'react';
import { useLocation } from '#src/routing/use-location';
import { guideInterruption } from '#src/screens/guidance/guide-interruption';
import { resetGettingStartedInfo } from '#src/screens/guidance/use-getting-started-info';
import { useShowGettingStarted } from '#src/screens/guidance/use-show-getting-started';
import { onDemand } from '#src/shared/on-demand';
import { createSharedState } from '#src/shared/shared-state';
import { useOnDemand } from '#src/shared/use-on-demand';
import { DialogOnDemand } from '#src/widgets/dialogs/dialog-on-demand';

const menuDialogs = {
  settings: onDemand(async () => (await import('#src/screens/settings/settings-modal')).SettingsModal),
  support: onDemand(async () => (await import('#src/screens/support/support-modal')).SupportModal),
};
const openDialog = createSharedState<keyof typeof menuDialogs | undefined>(undefined);
const closeMenuDialog = () => openDialog.set(undefined);

export const openMenuDialog = openDialog.set;
export const useMenuDialogName = openDialog.useValue;

/** What the phone's menu has opened above the page. It goes with that page, so as not to hide the next. */
export function MenuDialog() {
  const name = openDialog.useValue();
  const { pathname } = useLocation();
  // The effect has only a clean-up, which React runs when the pathname changes and on unmount.
  // Without it the shared state would keep the dialog open over the next page.
  useEffect(() => closeMenuDialog, [pathname]);
  return name && <DialogOnDemand code={menuDialogs[name]} props={{ onDismiss: closeMenuDialog }} />;
}

const guide = onDemand(async () => (await import('#src/screens/guidance/getting-started')).GettingStarted);

/** The getting-started guide, for those to whom it is offered. */
export function OfferedGuide() {
  // A hook can't be called conditionally, so it gets undefined when the guide isn't offered.
  const GettingStarted = useOnDemand(useShowGettingStarted() ? guide : undefined).value;
  useEffect(
    () => () => {
      // With no dependencies this runs on unmount alone.
      resetGettingStartedInfo();
      guideInterruption.set(false);
    },
    [],
  );
  return GettingStarted && <GettingStarted />;
}

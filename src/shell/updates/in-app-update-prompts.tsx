/*
 * Chooses which update dialog to show, if any. A stored target version that has been reached goes
 * before a new offer, so an update is confirmed before the next one is proposed. The dialogs' code
 * is loaded only when one of the two calls for it.
 */
import { useAppContext } from '#src/context/app-context';
import { onDemand } from '#src/shared/on-demand';
import { useOnDemand } from '#src/shared/use-on-demand';
import { isTargetVersionReached } from './update-check';
import { useInAppUpdateCheck } from './use-in-app-update-check';

const prompts = onDemand(() => import('./update-prompts'));

/** Asks the user to update the program, and confirms it afterwards. */
export function InAppUpdatePrompts() {
  const offer = useInAppUpdateCheck();
  // With no target stored this is false, since undefined is no version.
  const isUpdated = isTargetVersionReached(useAppContext().preferences.inAppUpdateTargetVersion);
  const { value } = useOnDemand(isUpdated || offer ? prompts : undefined);

  if (!value) return null;
  if (isUpdated) return <value.UpdateSuccessModal />;
  if (!offer) return null;
  const Prompt = offer.isMandatory ? value.MandatoryUpdatePrompt : value.RecommendedUpdatePrompt;
  return <Prompt version={offer.newVersion} />;
}

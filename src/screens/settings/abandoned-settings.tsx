import { onDemand } from '#src/shared/on-demand';
import { DialogOnDemand } from '#src/widgets/dialogs/dialog-on-demand';
import { chosenSettings, useAreSettingsAbandoned } from './chosen-settings';

const prompt = onDemand(async () => (await import('./settings-exit-prompt')).AbandonedSettingsPrompt);

/** Asks afterwards about changes whose form went away before it could ask. */
export function AbandonedSettings() {
  const isAbandoned = useAreSettingsAbandoned();
  return isAbandoned && <DialogOnDemand code={prompt} props={{ onDismiss: () => chosenSettings.set({}) }} />;
}

import { onDemand } from '#src/shared/on-demand';
import { DialogOnDemand } from '#src/widgets/dialogs/dialog-on-demand';

const modal = onDemand(
  async () =>
    (await import('#src/commissioning/sensor/measurement/take-measurement-modal')).TakeMeasurementModal,
);

/** The position's page is opened at desks too, where nobody needs the code for NFC. */
export function MeasurementOnDemand({ onDismiss }: { onDismiss: () => void }) {
  return <DialogOnDemand code={modal} props={{ onDismiss }} />;
}

import { onDemand } from '../../../shared/on-demand';
import { useOnDemand } from '../../../shared/use-on-demand';

const modal = onDemand(
  async () =>
    (await import('../../../commissioning/sensor/measurement/take-measurement-modal')).TakeMeasurementModal,
);

/** The position's page is opened at desks too, where nobody needs the code for NFC. */
export function MeasurementOnDemand({ onDismiss }: { onDismiss: () => void }) {
  const TakeMeasurementModal = useOnDemand(modal);
  return TakeMeasurementModal && <TakeMeasurementModal onDismiss={onDismiss} />;
}

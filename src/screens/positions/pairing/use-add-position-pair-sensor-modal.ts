/*
 * Binds the wizard for adding and pairing to the address fragment. The initial step picks the
 * modal definition and also goes into the props, and the parts of the hash modal come back under
 * longer names, so a page can use several modals side by side.
 */
import { type AddPositionPairSensorProps, modalDefinitions } from '#src/routing/modal-definitions';
import { useHashModal } from '#src/widgets/dialogs/use-hash-modal';

const definitions = {
  ADD_POSITION: modalDefinitions.addPositionPairSensor_addPositionStep,
  PAIR_SENSOR: modalDefinitions.addPositionPairSensor_pairSensorStep,
};

export function useAddPositionPairSensorModal({
  initialStep = 'ADD_POSITION',
  ...props
}: Partial<AddPositionPairSensorProps>) {
  const { modal, showModal, hideModal } = useHashModal({
    modalDefinition: definitions[initialStep],
    props: { ...props, initialStep },
  });
  return {
    addPositionPairSensorModal: modal,
    showAddPositionPairSensorModal: showModal,
    hideAddPositionPairSensorModal: hideModal,
  };
}

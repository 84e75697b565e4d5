/*
 * Offers the same wizard for both pairing steps, through one shared loader that imports its module
 * when called.
 */
import { modalDefinitions } from '#src/routing/modal-definitions';
import { offerDialog } from '#src/widgets/dialogs/dialog-offers';

const importWizard = async () =>
  (await import('./add-position-pair-sensor-wizard')).AddPositionPairSensorWizard;

offerDialog(modalDefinitions.addPositionPairSensor_addPositionStep, importWizard);
offerDialog(modalDefinitions.addPositionPairSensor_pairSensorStep, importWizard);

/*
 * Builds the part of the panel that holds a sensor or another tag to the simulated phone. The ID,
 * model, firmware and trouble do nothing by themselves: they are read at the moment of a touch and
 * handed to the phone together. The state of NFC works at once instead, through the phone's own
 * calls.
 */
import { bytesToHex } from '#src/shared/bytes';
import { mountedSensorId } from '../../../common/known-devices';
import { buttons, labelled, section, select, textField } from '../panel-controls';
import { defaultSensorId, type NfcControls, type NfcState, type TouchFaults } from './nfc-reader';

const models = {
  QO1B011: 'Of this brand',
  QO1B094: 'Recalled',
  QO1A001: 'Of another brand',
  XX0000: 'Unknown',
};

/**
 * The keys are label and value of the options alike, so that the chosen value finds its faults
 * without a second table.
 */
const troubles: Record<string, TouchFaults> = {
  None: {},
  'Loses a frame': { lostFrames: [6] },
  'Slips at once': { slipsAfter: 0 },
  'Slips when known': { slipsAfter: 7 },
  'Slips half-way': { slipsAfter: 45 },
  'Old answer waits': { hasStaleAnswer: true },
  'Phone falls silent': { silentFrom: 7 },
  'Mailbox stays off': { isMailboxOff: true },
  'Refuses certificate': { refusedCommand: 'writeCertificateChunk' },
  'Refuses to measure': { refusedCommand: 'takeMeasurement' },
};

/** The panel's part for sensors. */
export function nfcSection(phone: NfcControls & { resume(): void }, makeRoom: () => void) {
  const state = select({ enabled: 'On', disabled: 'Off', none: 'Missing' });
  state.onchange = () => {
    phone.setNfc(state.value as NfcState);
    // It is switched in the phone's settings, from which the user comes back.
    phone.resume();
  };
  const id = textField('Sensor ID', defaultSensorId);
  const model = select(models);
  const firmware = select({ '1.6.2': '1.6.2', '1.3.2': '1.3.2', '1.3.1': '1.3.1' });
  const trouble = select(Object.fromEntries(Object.keys(troubles).map((name) => [name, name])));

  // The panel gives way before the touch starts, so that in a narrow window it doesn't cover what
  // the touch brings up.
  const touching = (touch: () => void) => () => {
    makeRoom();
    touch();
  };

  // An ID of nothing but blanks goes out as undefined, not as an empty text.
  return section(
    labelled('NFC', state),
    id.field,
    labelled('Model', model),
    labelled('Firmware', firmware),
    labelled('Trouble', trouble),
    buttons({
      'Touch the sensor': touching(() =>
        phone.touchSensor(id.input.value.trim() || undefined, troubles[trouble.value], {
          model: model.value,
          firmware: firmware.value,
        }),
      ),
      'Move away': phone.moveAway,
      'Take a paired sensor': () => {
        id.input.value = mountedSensorId;
      },
      'Take a new sensor': () => {
        // Six random bytes make twelve hex digits, in capitals.
        id.input.value = bytesToHex(crypto.getRandomValues(new Uint8Array(6))).toUpperCase();
      },
      'Touch another tag': touching(phone.touchOtherTag),
    }),
  );
}

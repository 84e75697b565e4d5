/*
 * Builds the panel controls for the simulated gateways from the state and setters passed in. Data
 * runs both ways: a change of a checkbox goes to its setter, and the callback given to `onChange`
 * copies the state back into the box. The notes on the networks are worked out once per call, from
 * the tables in `hall`.
 */
import { element } from '../element';
import { buttons, labelled, section, select } from '../panel-controls';
import type { SimulatedBluetooth } from './adapter';
import { accessPoints, wiredNetwork } from './hall';
import { bluetoothTroubles } from './troubles';

/** The panel's part for gateways. */
export function bluetoothSection({ controls, getState, onChange }: SimulatedBluetooth) {
  const toggle = (
    label: string,
    key: 'isOn' | 'isLocationOn' | 'isInRange' | 'isCablePluggedIn',
    set: (value: boolean) => void,
  ) => {
    const box = element('input', {
      type: 'checkbox',
      checked: getState()[key],
      onchange: () => set(box.checked),
    });
    // Setting `checked` from code fires no change event, so this can't call the setter again.
    onChange(() => {
      box.checked = getState()[key];
    });
    return element('label', {}, [box, label]);
  };

  const trouble = select(Object.fromEntries(Object.keys(bluetoothTroubles).map((name) => [name, name])));
  trouble.onchange = () => controls.setBluetoothTrouble(bluetoothTroubles[trouble.value] ?? {});

  // Guests has no key and is left out; Offices gives "User gateway, flywheel".
  const passwords = accessPoints
    .filter(({ key, isFleeting }) => key && !isFleeting)
    .map(({ ssid, username, key, isHidden }): [string, string] => [
      ssid,
      [username && `User ${username}`, key, isHidden && 'hidden'].filter(Boolean).join(', '),
    ]);
  // A map keeps one entry per name, so the two access points called Plant, which share a key, are
  // listed once.
  const notes = new Map([
    ...passwords,
    ['Cable', `${wiredNetwork.prefix}x.x, router ${wiredNetwork.router}`],
  ]);

  return section(
    toggle('Bluetooth', 'isOn', controls.setBluetooth),
    toggle('Location services', 'isLocationOn', controls.setLocationServices),
    toggle('Gateways in range', 'isInRange', controls.setGatewaysInRange),
    toggle('Their cables plugged in', 'isCablePluggedIn', controls.setGatewayCable),
    labelled('Trouble', trouble),
    buttons({
      'Lose a frame': controls.loseBluetoothFrame,
      'Press their buttons': controls.pressGatewayButtons,
    }),
    element(
      'dl',
      { ariaLabel: 'What the networks ask for' },
      [...notes].flatMap(([name, note]) => [
        element('dt', { textContent: name }),
        element('dd', { textContent: note }),
      ]),
    ),
  );
}

import type { Control } from '../common/control';
import { inTurn, type Middleware } from '../common/http';
import { createMonitoringControl } from './control-page';
import { createCredentialServices } from './credential-services';
import { createDataPlane, type Delivery } from './data-plane';
import { createGuests } from './guests';

/** The services that the monitoring client reports to, and the page that shows what it has reported. */
export function createMonitoring(control: Control, now: () => number): Middleware {
  const guests = createGuests(now);
  const deliveries: Delivery[] = [];
  return inTurn([
    createMonitoringControl(deliveries, guests),
    createCredentialServices(guests, control),
    createDataPlane({ guests, deliveries, control, now }),
  ]);
}

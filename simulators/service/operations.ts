import type { Operations } from './operation';
import { assetClassOperations } from './operations/asset-classes';
import { assetOperations } from './operations/assets';
import { gatewayOperations } from './operations/gateways';
import { imageOperations } from './operations/images';
import { locationOperations } from './operations/locations';
import { measurementOperations } from './operations/measurements';
import { notificationOperations } from './operations/notifications';
import { placeOperations } from './operations/places';
import { projectOperations } from './operations/project';
import { reportOperations } from './operations/reports';
import { sensorOperations } from './operations/sensors';
import { userOperations } from './operations/users';

/** Everything that a signed-in user can ask of the service. */
export const operations: Operations = {
  ...projectOperations,
  ...locationOperations,
  ...assetOperations,
  ...measurementOperations,
  ...sensorOperations,
  ...gatewayOperations,
  ...userOperations,
  ...notificationOperations,
  ...assetClassOperations,
  ...imageOperations,
  ...reportOperations,
  ...placeOperations,
};

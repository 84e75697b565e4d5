import gatewayCommissioningEthernet from './pictures/gateway-commissioning-ethernet.svg?no-inline';
import gatewayCommissioningWifi from './pictures/gateway-commissioning-wifi.svg?no-inline';
import gatewayEthernet from './pictures/gateway-ethernet.svg?no-inline';
import gatewayGuideAdd from './pictures/gateway-guide-add.svg?no-inline';
import gatewayGuideGetApp from './pictures/gateway-guide-get-app.svg?no-inline';
import gatewayGuideLocation from './pictures/gateway-guide-location.svg?no-inline';
import gatewayGuidePowerOn from './pictures/gateway-guide-power-on.svg?no-inline';
import gatewayScanEthernet from './pictures/gateway-scan-ethernet.svg?no-inline';
import gatewayScanWifi from './pictures/gateway-scan-wifi.svg?no-inline';
import gatewayWifi from './pictures/gateway-wifi.svg?no-inline';
import getStartedGateway from './pictures/get-started-gateway.svg?no-inline';
import getStartedSensor from './pictures/get-started-sensor.svg?no-inline';
import logo from './pictures/logo.svg?no-inline';
import pageIcon from './pictures/page-icon.svg?no-inline';
import pairSensorHoldPhone from './pictures/pair-sensor-hold-phone.svg?no-inline';
import pairSensorNoSensor from './pictures/pair-sensor-no-sensor.svg?no-inline';
import productIcon from './pictures/product-icon.svg?no-inline';
import sensor from './pictures/sensor.svg?no-inline';
import sensorGuideGetApp from './pictures/sensor-guide-get-app.svg?no-inline';
import sensorGuideInstall from './pictures/sensor-guide-install.svg?no-inline';
import sensorGuidePair from './pictures/sensor-guide-pair.svg?no-inline';
import siteEmpty from './pictures/site-empty.svg?no-inline';
import tourAccount from './pictures/tour-account.svg?no-inline';
import tourAssets from './pictures/tour-assets.svg?no-inline';
import tourGateways from './pictures/tour-gateways.svg?no-inline';
import tourNotifications from './pictures/tour-notifications.svg?no-inline';
import tourSites from './pictures/tour-sites.svg?no-inline';
import tourSupportDocumentation from './pictures/tour-support-documentation.svg?no-inline';
import tourSupportFeedback from './pictures/tour-support-feedback.svg?no-inline';
import tourSupportForum from './pictures/tour-support-forum.svg?no-inline';
import tourUsers from './pictures/tour-users.svg?no-inline';
import tourWelcome from './pictures/tour-welcome.svg?no-inline';

/** The flavour's pictures, by the field of the brand configuration. */
export const brandPictures = {
  navigationMobileSideBarImg: logo,
  headerDesktopImg: logo,
  productIconInvertedImg: productIcon,
  favicon: pageIcon,
  gatewayGuideGetAppImg: gatewayGuideGetApp,
  gatewayGuideLocationImg: gatewayGuideLocation,
  gatewayGuidePowerOnImg: gatewayGuidePowerOn,
  gatewayGuideAddImg: gatewayGuideAdd,
  gatewayCommissioningWifiImg: gatewayCommissioningWifi,
  gatewayCommissioningEthernetImg: gatewayCommissioningEthernet,
  gatewayWiFiImg: gatewayWifi,
  gatewayEthernetImg: gatewayEthernet,
  gatewayScanWifiImg: gatewayScanWifi,
  gatewayScanEthernetImg: gatewayScanEthernet,
  getStartedGatewayImg: getStartedGateway,
  getStartedSensorImg: getStartedSensor,
  pairSensor2Img: pairSensorHoldPhone,
  pairSensor3Img: pairSensorNoSensor,
  sensorGuide1Img: sensorGuideGetApp,
  sensorGuide2Img: sensorGuideInstall,
  sensorGuide3Img: sensorGuidePair,
  sensorImg: sensor,
  desktopOnboardingImg: tourWelcome,
  desktopOnboardingAssetsImg: tourAssets,
  desktopOnboardingGatewaysImg: tourGateways,
  desktopOnboardingUsersImg: tourUsers,
  desktopOnboardingNotificationsImg: tourNotifications,
  desktopOnboardingSupport1Img: tourSupportDocumentation,
  desktopOnboardingSupport2Img: tourSupportForum,
  desktopOnboardingSupport3Img: tourSupportFeedback,
  desktopOnboardingAccountImg: tourAccount,
  desktopOnboardingSitesImg: tourSites,
  siteEmptyImg: siteEmpty,
};

import type { ComponentType } from 'react';
import { webAppBaseUrl } from '#src/model/build-settings';
import type { SensorModelId } from '#src/model/sensor-models';
import { brandPictures } from './brand-pictures';
import { ButtonStyle } from './button-style';

/**
 * Everything that differs between the partners for whom the program is built. Screens never name a brand: they
 * translate the text keys that stand here (`...Trl`). A colour or picture that is absent leaves the screen's own.
 */
export interface BrandConfig
  extends Record<BrandText, string>,
    Partial<Record<BrandColor | keyof typeof brandPictures | OtherPicture, string>> {
  /** Marks a stand-in for a brand that isn't known yet: shown without name, icon and button colours. */
  isFallbackConfig: boolean;
  /** Mounted once at the root of the page. */
  globalStyle?: ComponentType;
  desktopHeaderHeight: string;
  desktopHeaderFontSize: string;
  navigationDesktopSideBarTextTrl?: string;
  legalPage: Record<'termsOfUseTrl' | 'privacyPolicyTrl' | 'openSourceLibrariesTrl', string>;
  /** Keys whose texts are addresses, so that a language can have its own. */
  helpLinks: Record<HelpLink, string>;
  /** Where phones find the app. */
  appLinks: { android: string; ios: string };
  /** The address that every project link begins with. */
  domain: string;
  displayPoweredByKelvra: boolean;
  /** Replaces the maker's own prefix in the names of gateways. */
  gatewayNamePrefixText: string;
  availableGatewayModels: string[];
  /** The sensor models that may be paired, each with the order code under which the partner sells it. */
  availableSensorModels: ReadonlyMap<string, string>;
  /** The sensor models built for explosive atmospheres. */
  exSensorModels: SensorModelId[];
  /** Address of a recall notice. */
  recallDocLink?: string;
}

type BrandText =
  | 'brandNameTrl'
  | 'brandShortNameTrl'
  | 'brandLoginNameTrl'
  | 'brandGatewayNameTrl'
  | 'brandSensorNameTrl'
  | 'legalAppNameTrl'
  | 'mobileAppNameTrl'
  | 'productDescriptionTrl'
  | 'notSupportedSensorTrl'
  | 'noSensorsTrl'
  | 'noSensorMultilineDescription2Trl'
  | 'sensorGuideDescriptionTrl'
  | 'gatewayGuideDescriptionTrl'
  | 'gatewayGuideGetAppTrl'
  | 'gatewayGuideAddTrl'
  | 'sensorGuideStep1Trl'
  | 'sensorGuideStep3Trl';

type BrandColor =
  | 'assetListNavigationHighlightBackgroundColor'
  | 'assetListNavigationHighlightBorderColor'
  | 'backgroundHeaderColor'
  | 'backgroundColor'
  | 'textHeaderColor'
  | 'navigationMobileSideBarTextHighlightColor'
  | 'navigationDesktopSideBarHighlightColor'
  | 'navigationDesktopSideBarTextHighlightColor'
  | 'navigationDesktopSideBarTextHoverHighlightColor'
  | 'dropdownItemHighlightColor'
  | 'chartLineColorDefault'
  | 'welcomePageHeaderBackgroundColor';

/** Pictures that this flavour goes without. */
type OtherPicture =
  | 'navigationDesktopSideBarImg'
  | 'productIconImg'
  | 'welcomeScreenBackground'
  | 'welcomePageHeaderBackgroundImg'
  | 'welcomePageHeaderBackgroundTopImg'
  | 'welcomePageHeaderBackgroundBottomImg';

type HelpLink = keyof typeof helpLinks;

const helpLinks = {
  addAssetTrl: 'private.durvane.helpLinks.addAsset',
  addSensorTrl: 'private.durvane.helpLinks.addSensor',
  addGatewayTrl: 'private.durvane.helpLinks.addGateway',
  addEthernetGatewayGuideTrl: 'private.durvane.helpLinks.addEthernetGatewayGuide',
  addWifiGatewayGuideTrl: 'private.durvane.helpLinks.addWifiGatewayGuide',
  searchForGatewayTrl: 'private.durvane.helpLinks.searchForGateway',
  documentationHomeTrl: 'private.durvane.helpLinks.documentationHome',
  forumTrl: 'private.durvane.helpLinks.forum',
  placementGatewayGuideTrl: 'private.durvane.helpLinks.placementGatewayGuide',
  issueResolutionFeedbackTrl: 'private.durvane.helpLinks.issueResolutionFeedback',
  limitsTrl: 'private.durvane.helpLinks.limits',
  measurementTrainingResourcesTrl: 'private.durvane.helpLinks.measurementTrainingResources',
  termsOfUseTrl: 'private.durvane.helpLinks.termsOfUse',
  privacyPolicyTrl: 'private.durvane.helpLinks.privacyPolicy',
  openSourceLibrariesTrl: 'private.durvane.helpLinks.openSourceLibraries',
  powerOnEthernetGatewayGuideTrl: 'private.durvane.helpLinks.powerOnEthernetGatewayGuide',
  powerOnWifiGatewayGuideTrl: 'private.durvane.helpLinks.powerOnWifiGatewayGuide',
  legalNoticeTrl: 'private.durvane.helpLinks.legalNotice',
  learnMoreTrl: 'private.durvane.helpLinks.learnMore',
  sensorPositioningTrl: 'private.durvane.helpLinks.sensorPositioning',
  sensorPairingTrl: 'private.durvane.helpLinks.sensorPairing',
  deviceTroubleshootingTrl: 'private.durvane.helpLinks.deviceTroubleshooting',
  feedbackLinkTemplateTrl: 'private.durvane.helpLinks.feedbackLinkTemplate',
};

const availableSensorModels: [SensorModelId, string][] = [
  ['QO1B011', 'DB-S11'],
  ['QO1B090', 'DB-S90'],
  ['QO1B004', 'DB-S04'],
  ['QO1B094', 'DB-S94-EX'],
  ['QO1B100', 'DB-M00'],
  ['QO1B190', 'DB-M90'],
  ['QO1B104', 'DB-M04'],
  ['QO1B194', 'DB-M94'],
  ['QO1B002', 'DB-S02'],
  ['QO1B092', 'DB-S92'],
  ['QO1B006', 'DB-S06'],
  ['QO1B096', 'DB-S96'],
  ['QO1B102', 'DB-M02'],
  ['QO1B192', 'DB-M92'],
  ['QO1B106', 'DB-M06'],
  ['QO1B196', 'DB-M96'],
];

const brandBlue = '#0F58D6';

export const brandConfig: BrandConfig = {
  isFallbackConfig: false,
  globalStyle: ButtonStyle,

  backgroundHeaderColor: brandBlue,
  textHeaderColor: 'white',
  navigationMobileSideBarTextHighlightColor: brandBlue,
  navigationDesktopSideBarHighlightColor: '#163f6e',
  navigationDesktopSideBarTextHighlightColor: '#FFFFFF',
  navigationDesktopSideBarTextHoverHighlightColor: '#FFFFFF',
  dropdownItemHighlightColor: brandBlue,
  chartLineColorDefault: brandBlue,
  welcomePageHeaderBackgroundColor: brandBlue,
  desktopHeaderHeight: '6.4rem',
  desktopHeaderFontSize: '1.6rem',

  brandNameTrl: 'brand.durvane.name_long',
  brandShortNameTrl: 'brand.durvane.name',
  brandLoginNameTrl: 'brand.durvane.name_long',
  brandGatewayNameTrl: 'brand.durvane.name',
  brandSensorNameTrl: 'brand.durvane.name',
  legalAppNameTrl: 'brand.durvane.app_name',
  mobileAppNameTrl: 'brand.durvane.mobile_app_name',
  productDescriptionTrl: 'brand.durvane.product_description',
  notSupportedSensorTrl: 'brand.durvane.sensor_not_supported_model',
  legalPage: {
    termsOfUseTrl: 'brand.durvane.legal_page.terms_of_use',
    privacyPolicyTrl: 'brand.durvane.legal_page.privacy_policy',
    openSourceLibrariesTrl: 'brand.durvane.legal_page.open_source_libraries',
  },

  // The wordings that speak of "the mobile app" without naming it.
  noSensorsTrl: 'asset.no_sensor_description_not_branded',
  noSensorMultilineDescription2Trl: 'asset.no_sensor_multiline_description_2_not_branded',
  sensorGuideDescriptionTrl: 'sensor.sensor_guide.description_not_branded',
  gatewayGuideDescriptionTrl: 'gateway.gateway_guide.description_not_branded',
  gatewayGuideGetAppTrl: 'gateway.gateway_guide.get_app.p_not_branded',
  gatewayGuideAddTrl: 'gateway.gateway_guide.add.p_not_branded',
  sensorGuideStep1Trl: 'sensor.sensor_guide.step1_not_branded',
  sensorGuideStep3Trl: 'sensor.sensor_guide.step3_not_branded',

  ...brandPictures,

  helpLinks,
  appLinks: {
    android: 'https://apps.durvane.example/android',
    ios: 'https://apps.durvane.example/ios',
  },
  domain: webAppBaseUrl,
  displayPoweredByKelvra: true,

  gatewayNamePrefixText: 'DurvaneGateway-',
  availableGatewayModels: ['QG2A001-BB1', 'QG1B011', 'QG1B012'],
  availableSensorModels: new Map(availableSensorModels),
  exSensorModels: ['QO1B094'],
};

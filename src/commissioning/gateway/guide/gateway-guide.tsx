/*
 * Renders the illustrated guide as an ordered list. The brand configuration supplies the pictures,
 * some of the texts and the link targets; the steps are first gathered as plain data, so one piece
 * of markup serves them all.
 */
import { Fragment } from 'react';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '#src/context/app-context';
import { ExternalLink } from '#src/widgets/buttons/external-link';
import styles from './gateway-guide.module.css';

/** From getting the app to a gateway that is online, in four pictures. */
export function GatewayGuide() {
  const { t } = useTranslation();
  const { brandConfig: brand } = useAppContext();
  const { appLinks, helpLinks } = brand;
  // The brand gives translation keys for these guides, not addresses, so the target can differ by
  // language. The app links further down are used as they are.
  const forEachKind = (ethernetKey: string, wifiKey: string) => [
    { href: t(ethernetKey), text: t('gateway.ethernet_gateway') },
    { href: t(wifiKey), text: t('gateway.wifi_gateway') },
  ];
  // `textKey` also serves as the React key of its list item, so no two steps may share one.
  const steps = [
    {
      picture: brand.gatewayGuideGetAppImg,
      altKey: 'gateway.gateway_guide.get_app.image_alt',
      textKey: brand.gatewayGuideGetAppTrl,
      links: [
        { href: appLinks.android, text: t('common.android_app') },
        { href: appLinks.ios, text: t('common.ios_app') },
      ],
    },
    {
      picture: brand.gatewayGuideLocationImg,
      altKey: 'gateway.gateway_guide.location.image_alt',
      textKey: 'gateway.gateway_guide.location.p',
      links: [{ href: t(helpLinks.placementGatewayGuideTrl), text: undefined }],
    },
    {
      picture: brand.gatewayGuidePowerOnImg,
      altKey: 'gateway.gateway_guide.power_on.image_alt',
      textKey: 'gateway.gateway_guide.power_on.p',
      links: forEachKind(helpLinks.powerOnEthernetGatewayGuideTrl, helpLinks.powerOnWifiGatewayGuideTrl),
    },
    {
      picture: brand.gatewayGuideAddImg,
      altKey: brand.gatewayGuideAddTrl,
      textKey: brand.gatewayGuideAddTrl,
      links: forEachKind(helpLinks.addEthernetGatewayGuideTrl, helpLinks.addWifiGatewayGuideTrl),
    },
  ];
  // A link without a text is keyed by its `href`. The explicit space keeps a link from sticking to
  // the text or link before it.
  return (
    <ol className={styles.steps}>
      {steps.map(({ picture, altKey, textKey, links }) => (
        <li key={textKey}>
          <img src={picture} alt={t(altKey)} />
          {t(textKey)}
          {links.map((link) => (
            <Fragment key={link.text ?? link.href}>
              {' '}
              <ExternalLink {...link} className={styles.link} />
            </Fragment>
          ))}
        </li>
      ))}
    </ol>
  );
}

/*
 * Draws the guide as four cards, of which the first three have a button that begins a step and the
 * last only links to help. Which steps are completed comes from the shared
 * `useGettingStartedInfo`, what the buttons do from `useGuideSteps`, and the help links and some
 * of the pictures from the brand. The first card whose step is still open gets the primary button,
 * and that card takes the focus when it appears or when its turn comes.
 */
import { useEffect, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '#src/context/app-context';
import { focusElement } from '#src/platform/focus-element';
import { AppButton } from '#src/widgets/buttons/app-button';
import { ExternalLink } from '#src/widgets/buttons/external-link';
import { type Focusable, StatusIndicator } from '#src/widgets/kit-facade';
import styles from './guidance.module.css';
import addAssetPicture from './pictures/add-asset.svg?no-inline';
import measurementPicture from './pictures/measurement.svg?no-inline';
import { useGettingStartedInfo } from './use-getting-started-info';
import { useGuideSteps } from './use-guide-steps';

export function GettingStartedCards() {
  const { t } = useTranslation();
  const { helpLinks, brandNameTrl, getStartedGatewayImg, getStartedSensorImg } = useAppContext().brandConfig;
  const { isGatewayConnected, isAssetConnected, isSensorConnected } = useGettingStartedInfo();
  const steps = useGuideSteps();

  const cards = [
    {
      title: t('gettingstarted.step1'),
      description: t('gettingstarted.descriptions.step1'),
      image: getStartedGatewayImg,
      learnMoreLink: t(helpLinks.addGatewayTrl),
      buttonText: t('gateway.add'),
      onClick: steps.addGateway,
      completed: isGatewayConnected,
    },
    {
      title: t('gettingstarted.step2'),
      description: t('gettingstarted.descriptions.step2'),
      image: addAssetPicture,
      learnMoreLink: t(helpLinks.addAssetTrl),
      buttonText: t('asset.add'),
      onClick: steps.addAsset,
      completed: isAssetConnected,
    },
    {
      title: t('gettingstarted.step3'),
      description: t('gettingstarted.descriptions.step3'),
      image: getStartedSensorImg,
      learnMoreLink: t(helpLinks.addSensorTrl),
      buttonText: t('position.add'),
      onClick: steps.chooseAsset,
      completed: isSensorConnected,
    },
    {
      title: t('gettingstarted.step4'),
      description: t('gettingstarted.descriptions.step4', { product: t(brandNameTrl) }),
      image: measurementPicture,
      learnMoreLink: t(helpLinks.measurementTrainingResourcesTrl),
    },
  ];
  // The fourth card has no `completed`, which is undefined and not false, so it is never found
  // here. With only the gateway connected this is step 2; with all three done nothing is found and
  // no button is primary.
  const firstOpen = cards.find(({ completed }) => completed === false);
  return (
    <div>
      {cards.map((card, index) => {
        // Index 0 gives `step1`, and with it `getting-started-step1` as the button's `data-cy`.
        // The buttons in the success messages bear the same names for steps 2 and 3, so a change
        // here has to be made there too.
        const step = `step${index + 1}`;
        return (
          <GettingStartedCard
            key={step}
            {...card}
            dataCy={`getting-started-${step}`}
            primary={card === firstOpen}
          />
        );
      })}
    </div>
  );
}

interface GettingStartedCardProps {
  dataCy: string;
  title: string;
  image?: string;
  description: string;
  learnMoreLink: string;
  /**
   * Without a text the card has no button, and `onClick` is not used.
   */
  buttonText?: string;
  onClick?: () => void;
  /** It is the step to take next. */
  primary: boolean;
  completed?: boolean;
}

function GettingStartedCard({
  dataCy,
  title,
  image,
  description,
  learnMoreLink,
  buttonText,
  onClick,
  primary,
  completed = false,
}: GettingStartedCardProps) {
  const { t } = useTranslation();
  const button = useRef<Focusable>(null);
  // Runs again when `primary` changes, so a step completed while the cards are open hands the
  // focus on to the next card.
  useEffect(() => {
    if (!primary) return;
    // After the dialog around it, which gives the focus to its own first button.
    const timer = setTimeout(() => focusElement(button.current));
    // A card that goes or loses its turn before the timer fires must not take the focus any more.
    return () => clearTimeout(timer);
  }, [primary]);

  return (
    <section className={styles.card}>
      <h3 aria-level={2}>{title}</h3>
      <img src={image} alt={title} />
      <div>
        {description}&nbsp;
        <ExternalLink href={learnMoreLink} />
      </div>
      {completed && <StatusIndicator type="success">{t('gettingstarted.completed')}</StatusIndicator>}
      {buttonText && (
        <AppButton ref={button} variant={primary ? 'primary' : 'normal'} data-cy={dataCy} onClick={onClick}>
          {buttonText}
        </AppButton>
      )}
    </section>
  );
}

/*
 * Extends the success messages that belong to the guide's current step. The transformer registered
 * here gives a message's only phrase to `advance`, which checks it against the stored state, marks
 * the step as completed and returns an offer. The offer's text, help link and button are then put
 * behind the original phrase. A message that doesn't fit the step is returned as it came.
 */
import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '#src/context/app-context';
import type { AssetRecord } from '#src/model/records';
import { useEventCallback } from '#src/shared/use-event-callback';
import {
  type AlertContentTransformer,
  alertContentTransformers,
  isPhraseContent,
} from '#src/store/flash-messages';
import type { PhraseItem } from '#src/store/slices/alerts';
import { setGettingStartedState } from '#src/store/slices/user-settings';
import { useAppDispatch, useAppSelector } from '#src/store/store';
import { AppButton } from '#src/widgets/buttons/app-button';
import { UnderlinedExternalLink } from '#src/widgets/buttons/external-link';
import styles from './guidance.module.css';
import { completeStep } from './use-getting-started-info';
import { useGuideSteps } from './use-guide-steps';

/**
 * The offer after the last step has no `button`, as there is nothing left to begin.
 */
interface Offer {
  textKey: string;
  helpLinkTrl: string;
  button?: { textKey: string; dataCy: string; onClick: () => void };
}

/** The message that tells of a step's success completes that step, and goes on to offer the next. */
export function useNextStepOffers() {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const { helpLinks, brandNameTrl } = useAppContext().brandConfig;
  const state = useAppSelector(({ userSettings }) => userSettings.gettingStartedState);
  const steps = useGuideSteps();

  // This does more than look up an offer: it completes the step, and after the sensor it also ends
  // the guide. State and phrase must both fit, so a gateway that is added outside step 1 changes
  // nothing.
  function advance({ phrase, args }: PhraseItem): Offer | undefined {
    const asset = args?.Asset as AssetRecord | undefined;
    if (state === 'EXECUTE_STEP1' && phrase === 'gateway.commissioning.successfully_commissioned') {
      completeStep('isGatewayConnected');
      return {
        textKey: 'gettingstarted.alert_additions.gateway_added',
        helpLinkTrl: helpLinks.addAssetTrl,
        button: { textKey: 'asset.add', dataCy: 'getting-started-step2', onClick: steps.addAsset },
      };
    }
    // The next button needs the asset's id. Without the asset the step isn't completed either.
    if (state === 'EXECUTE_STEP2' && phrase === 'asset.addSuccess' && asset) {
      completeStep('isAssetConnected');
      return {
        textKey: 'gettingstarted.alert_additions.asset_added',
        helpLinkTrl: helpLinks.addSensorTrl,
        button: {
          textKey: 'position.add',
          dataCy: 'getting-started-step3',
          onClick: () => steps.addPosition(asset.Id),
        },
      };
    }
    // Both ways to the sensor end here: EXECUTE_STEP3 comes from the card that leads to the list,
    // ADD_SENSOR_CLICKED from the button in the asset's success message.
    if (
      (state === 'EXECUTE_STEP3' || state === 'ADD_SENSOR_CLICKED') &&
      phrase === 'sensor.commissioning.success_msg'
    ) {
      completeStep('isSensorConnected');
      dispatch(setGettingStartedState('DISMISSED'));
      return {
        textKey: 'gettingstarted.alert_additions.sensor_added',
        helpLinkTrl: helpLinks.measurementTrainingResourcesTrl,
      };
    }
    return undefined;
  }

  const transform: AlertContentTransformer = useEventCallback((content, dismissAlert) => {
    const [item] = content;
    // Only a message of exactly one phrase is considered. One that already has an addition has two
    // items and passes unchanged, as does an empty one.
    const offer = content.length === 1 && isPhraseContent(item) && advance(item);
    if (!offer) return content;
    const { textKey, helpLinkTrl, button } = offer;
    const addition = (
      <>
        {` ${t(textKey, { product: t(brandNameTrl) })} `}
        <UnderlinedExternalLink href={t(helpLinkTrl)} />
        {button && (
          <div className={styles['next-step']}>
            <AppButton
              className="do-not-overwrite-style"
              data-cy={button.dataCy}
              onClick={() => {
                // The message goes with the click, so its offer can't be taken up a second time.
                button.onClick();
                dismissAlert();
              }}
            >
              {t(button.textKey)}
            </AppButton>
          </div>
        )}
      </>
    );
    return [item, addition];
  });

  // Without the removal, the transformer of an earlier mount would go on handling messages beside
  // the new one.
  useEffect(() => {
    alertContentTransformers.add(transform);
    return () => void alertContentTransformers.delete(transform);
  }, [transform]);
}

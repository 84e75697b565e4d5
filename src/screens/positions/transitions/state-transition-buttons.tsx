import { useTranslation } from 'react-i18next';
import { useAccessRight, useWriteDisabled } from '#src/access/use-access-right';
import type { PositionRecord } from '#src/model/records';
import { AppButton } from '#src/widgets/buttons/app-button';
import { useStateTransitions } from './use-state-transitions';

/** What a person can do about a position's state, with the dialogs that this takes. */
export function StateTransitionButtons({ asset: position }: { asset: PositionRecord }) {
  const { t } = useTranslation();
  const mayWrite = useAccessRight('WRITE', 'ASSET_STATE_TRANSITION');
  const isDisabled = useWriteDisabled('ASSET_STATE_TRANSITION');
  const { transitions, performTransitionAction, transitionModal, loading } = useStateTransitions(position);
  return (
    <div>
      {transitions.map(({ state, action }, index) => (
        <AppButton
          // biome-ignore lint/suspicious/noArrayIndexKey: the next state's button keeps the focus of the pressed one
          key={index}
          variant={action.primary ? 'primary' : 'normal'}
          disabled={isDisabled}
          loading={loading}
          data-cy="asset-state-transition-button"
          onClick={() => performTransitionAction(state)}
        >
          {t(action.label)}
        </AppButton>
      ))}
      {mayWrite && transitionModal}
    </div>
  );
}

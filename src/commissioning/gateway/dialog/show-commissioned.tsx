import { t } from 'i18next';
import { getHistory } from '#src/routing/hash-history';
import { modalDefinitions } from '#src/routing/modal-definitions';
import { showContentAlert, showSuccess } from '#src/store/flash-messages';
import { getStore } from '#src/store/store';
import { AppButton } from '#src/widgets/buttons/app-button';
import { Spacer } from '#src/widgets/panels/spacer';
import { defaultGatewayName, type GatewayCommissioningSession } from '../flow/commissioning-session';

const phrase = 'gateway.commissioning.successfully_commissioned';

/** The message of success outlives the dialog, and offers to give the gateway a name that people know it by. */
export async function showCommissioned(session: GatewayCommissioningSession) {
  const store = await getStore();
  if (store.getState().userSettings.gettingStartedState === 'EXECUTE_STEP1') {
    // The guide adds its next steps to the message, which therefore stays.
    await showSuccess(phrase, {}, 0);
    return;
  }

  const { locationId: LocationId, physicalID: PhysicalId = '' } = session;
  const gateway = { PhysicalId, DisplayName: defaultGatewayName(session), LocationId };
  const rename = () => {
    getHistory().push(modalDefinitions.editGateway.path({ LocationId, gateway }));
    dismissAlert();
  };
  const offer = (
    <>
      <Spacer />
      <AppButton className="do-not-overwrite-style" data-cy="gateway-edit-button" onClick={rename}>
        {t('gateway.edit')}
      </AppButton>
    </>
  );
  const { dismissAlert } = await showContentAlert([{ phrase, args: {} }, offer], 'success');
}

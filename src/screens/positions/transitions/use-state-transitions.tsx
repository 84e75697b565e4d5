import { useState } from 'react';
import { type AssetState, getAssetStateDefinition, type StateTransition } from '#src/model/asset-state';
import type { ClosureCode } from '#src/model/closure-codes';
import { pathsOfId } from '#src/model/record-converters';
import type { PositionRecord } from '#src/model/records';
import { ignoreSecondTap } from '#src/platform/ignore-second-tap';
import { getHistory } from '#src/routing/hash-history';
import { useLocation } from '#src/routing/use-location';
import { readAgain } from '#src/service/changes';
import { isTemporaryFailure } from '#src/service/request-error';
import { createAssetStateTransitionRequest } from '#src/service/requests/assets';
import { isRecordMissing } from '#src/service/service-errors';
import { useIsMounted } from '#src/shared/use-is-mounted';
import { setPositionState } from '#src/store/slices/assets';
import { useAppDispatch } from '#src/store/store';
import { useDropFragment } from '#src/widgets/dialogs/use-drop-fragment';
import { IssueResolutionFeedbackModal } from './issue-resolution-feedback-modal';
import { ReportIssueModal } from './report-issue-modal';
import { isTransitionHash, transitionHash } from './transition-hash';

/** The steps by which a person moves a position on from its state. Its caller is keyed by the position. */
export function useStateTransitions(position: PositionRecord) {
  const dispatch = useAppDispatch();
  const { pathname, hash } = useLocation();
  const isMounted = useIsMounted();
  const [loading, setLoading] = useState(false);
  const transitions = getAssetStateDefinition(position.State).transitions.filter(isOffered);

  // Never cancelled: who taps and walks on expects it to arrive, or to be told that it didn't.
  async function perform(State: AssetState, ClosureCode?: ClosureCode) {
    if (loading) return;
    setLoading(true);
    try {
      const request = createAssetStateTransitionRequest({ ...pathsOfId(position.Id), State, ClosureCode });
      const { data } = await request.doRequest();
      // Another step takes the place of this one.
      ignoreSecondTap();
      dispatch(setPositionState({ position, State: data.State ?? State }));
    } catch (error) {
      // The user has been told already. A refusal means that the position has left the state it is shown in. Where it
      // is gone, everything is being read again.
      if (!isTemporaryFailure(error) && !isRecordMissing(error)) readAgain();
    } finally {
      setLoading(false);
    }
  }

  function performTransitionAction(target: AssetState) {
    const transition = transitions.find(({ state }) => state === target);
    if (!transition) return;
    const dialogHash = transitionHash(transition);
    if (dialogHash) getHistory().push(pathname + dialogHash);
    else void perform(target);
  }

  function closeDialog() {
    // A late answer must not close what the user has opened since.
    if (isMounted.current && getHistory().location.hash === hash) getHistory().push(pathname);
  }

  function dialogOf({ state, action }: Required<StateTransition>) {
    const submit = (closureCode?: ClosureCode) => perform(state, closureCode).then(closeDialog);
    const shared = { loading, onDismiss: closeDialog };
    return action.transitionModal === 'closureCode' ? (
      <IssueResolutionFeedbackModal {...shared} position={position} onSubmitClosureCode={submit} />
    ) : (
      <ReportIssueModal {...shared} onConfirm={submit} />
    );
  }

  const open = transitions.find((transition) => transitionHash(transition) === hash);
  // A colleague may have taken the step before.
  useDropFragment(!open && isTransitionHash(hash));
  return { transitions, performTransitionAction, transitionModal: open && dialogOf(open), loading };
}

function isOffered(transition: StateTransition): transition is Required<StateTransition> {
  return transition.action !== undefined;
}

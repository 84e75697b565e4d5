import { pathsOfId } from '#src/model/record-converters';
import type { PositionRecord } from '#src/model/records';
import type { Asset } from '#src/model/wire-records';
import { showError } from '#src/store/flash-messages';
import { readAgain } from './changes';
import { beginSequence, type RequestHandle, type SendNext } from './request-handle';
import { getAssetRequest, updatePositionRequest } from './requests/assets';
import { isRecordMissing } from './service-errors';

/**
 * Changes a record as the service holds it now. The service takes all its fields at once, and those that the user left
 * alone would undo what others have changed since they were shown.
 */
export function changeStored<Stored, Data>(
  read: Pick<RequestHandle<Stored>, 'doRequest'>,
  toChange: (stored: Stored) => RequestHandle<Data>,
) {
  return {
    async doRequest(sendNext: SendNext = beginSequence()) {
      const { data } = await sendNext(read).catch((error: unknown) => {
        if (isRecordMissing(error)) {
          void showError('errors.edited_is_gone');
          // Some lists would offer it for another hour.
          readAgain();
        }
        throw error;
      });
      return sendNext(toChange(data));
    },
  };
}

/** Changes a position. `toFields` gets what the service holds, and gives what it is to hold. */
export function changePosition({ Id }: Pick<PositionRecord, 'Id'>, toFields: (stored: Asset) => Asset) {
  const paths = pathsOfId(Id);
  return changeStored(getAssetRequest(paths), ({ Asset }) =>
    updatePositionRequest({ Asset: { ...paths, ...toFields(Asset) } }),
  );
}

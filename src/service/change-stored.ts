import { isWithinConsistencyWindow } from '#src/model/consistency-window';
import { pathsOfId } from '#src/model/record-converters';
import type { AssetRecord, PositionRecord } from '#src/model/records';
import type { Asset } from '#src/model/wire-records';
import { isSameData } from '#src/shared/is-same-data';
import { showError } from '#src/store/flash-messages';
import { currentSession } from '#src/store/session';
import { readAgain } from './changes';
import { ignoreFailure } from './ignore-failure';
import type { Reply } from './request-error';
import { beginSequence, type RequestHandle, type SendNext } from './request-handle';
import { getAssetRequest, updatePositionRequest } from './requests/assets';
import { isAssetMissing, isRecordMissing } from './service-errors';

/**
 * Changes a record as the service holds it now. The service takes all its fields at once, and those that the user left
 * alone would undo what others have changed since they were shown. Or what the user has just changed: of that the
 * service may not tell yet.
 */
export function changeStored<Stored extends object, Data>(
  id: string,
  read: Pick<RequestHandle<Stored>, 'doRequest'>,
  toChange: (stored: Stored) => RequestHandle<Data>,
  isMissing: (error: unknown) => boolean = isRecordMissing,
) {
  return saveInTurn(id, async (sendNext) => {
    const { data: told } = await sendNext(read).catch((error: unknown) => {
      if (isMissing(error)) {
        void showError('errors.edited_is_gone');
        // Some lists would offer it for another hour.
        readAgain();
      }
      throw error;
    });
    ownChanges = ownChanges.filter(isRecent);
    const stored = ownChanges.filter((change) => change.id === id).reduce(changeAgain, told);
    const request = toChange(stored);
    const reply = await sendNext(request);
    ownChanges.push({ id, session: currentSession(), time: Date.now(), before: stored, sent: request.body });
    return reply;
  });
}

interface OwnChange {
  id: string;
  session: number;
  time: number;
  before: object;
  sent: unknown;
}

/** Of all records, the oldest first. */
let ownChanges: OwnChange[] = [];

function isRecent({ session, time }: OwnChange): boolean {
  return session === currentSession() && isWithinConsistencyWindow(time);
}

/** Makes a change again in each field of which the service tells what was before. Any other value is newer, and stays. */
function changeAgain<Stored extends object>(told: Stored, { before, sent }: OwnChange): Stored {
  const records = Object.entries(told).map(([name, fields]) => {
    const fieldsBefore = fieldsOf(before, name);
    const undone = Object.entries(fieldsOf(sent, name)).filter(([field]) =>
      isSameData(fields[field], fieldsBefore[field]),
    );
    return [name, { ...fields, ...Object.fromEntries(undone) }];
  });
  return Object.fromEntries(records);
}

function fieldsOf(data: unknown, record: string): Record<string, unknown> {
  return Object(data)[record] ?? {};
}

/** Changes an asset or a position. */
export function changeAsset<Data>(
  { Id }: Pick<AssetRecord, 'Id'>,
  toChange: (stored: Asset) => RequestHandle<Data>,
) {
  const read = getAssetRequest(pathsOfId(Id));
  return changeStored(Id, read, ({ Asset }) => toChange(Asset), isAssetMissing);
}

/** Changes a position. `toFields` gets what the service holds, and gives what it is to hold. */
export function changePosition(position: Pick<PositionRecord, 'Id'>, toFields: (stored: Asset) => Asset) {
  return changeAsset(position, (stored) =>
    updatePositionRequest({ Asset: { ...pathsOfId(position.Id), ...toFields(stored) } }),
  );
}

/** The last save of each record, until it has ended. */
const lastSaves = new Map<string, Promise<unknown>>();

/**
 * Whoever has pressed "Save" has saved, also where the form is left before the answer comes: only the end of the
 * session ends it. The next save of the same record waits, or this one could arrive after it and undo it.
 */
export function saveInTurn<Data>(id: string, save: (sendNext: SendNext) => Promise<Reply<Data>>) {
  return {
    async doRequest(): Promise<Reply<Data>> {
      const sendNext = beginSequence();
      const saving = Promise.resolve(lastSaves.get(id))
        .catch(ignoreFailure)
        .then(() => save(sendNext));
      lastSaves.set(id, saving);
      try {
        return await saving;
      } finally {
        if (lastSaves.get(id) === saving) lastSaves.delete(id);
      }
    },
  };
}

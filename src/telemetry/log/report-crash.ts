import { parseIntOr } from '#src/shared/numbers';
import { sendAppLogEntry } from './send-app-log-entry';

export interface CrashRecord {
  /** JSON text of what was thrown, when it wasn't an error. */
  otherError?: string;
  errorName?: string;
  errorMessage?: string;
  stackTrace?: string;
  /** The components above the one that failed. */
  componentStack?: string;
}

const crashReportInterval = 900_000;
const timestampKey = 'sendCrashLogsTimestamp';

/** One failure may hit several parts of the screen at once. */
let isSending = false;

/** Reports a crash unless another one was reported lately: a program that crashes at each start stays quiet. */
export async function reportCrash({ stackTrace = '', ...parameters }: CrashRecord): Promise<void> {
  if (isSending || !isCrashLogDue(readTimestamp())) return;
  isSending = true;
  await sendAppLogEntry({ severity: 'ERROR', message: stackTrace, occasion: 'APP_CRASH', parameters });
  isSending = false;
  try {
    localStorage.setItem(timestampKey, String(Date.now()));
  } catch (error) {
    console.error('Error while saving send logs timestamps: ', error);
  }
}

/** Takes the time of the last report. */
export function isCrashLogDue(timestamp: number): boolean {
  return timestamp + crashReportInterval < Date.now();
}

function readTimestamp(): number {
  try {
    return parseIntOr(localStorage.getItem(timestampKey) ?? undefined);
  } catch (error) {
    console.error('Error while reading send logs timestamps: ', error);
    return 0;
  }
}

/*
 * Turns a window's error event, or a failure handed over in the same shape, into the details of a
 * recorded error, with redacted text and a stack of limited length. What the thrown value says
 * goes before what the report says.
 */
import { redactAddress, redactText } from '../redact';

/** The window's error event, or anything shaped like it. */
export type ErrorReport = Partial<Pick<ErrorEvent, 'type' | 'message' | 'filename' | 'lineno' | 'colno'>> & {
  error?: unknown;
};

/** Only some browsers put the place on the error itself. */
type ThrownObject = Partial<Error & { fileName: string; lineNumber: number; columnNumber: number }>;

export function buildJsErrorEvent(report: ErrorReport, stackTraceLength: number) {
  const thrown = describeThrown(report);
  const filename = thrown.fileName || report.filename;
  // Redaction comes before the cut, which could otherwise split what it looks for.
  const stack = stackTraceLength > 0 && thrown.stack ? redactText(String(thrown.stack)) : undefined;
  return {
    version: '1.0.0',
    type: redactText(String(thrown.name || report.type)),
    message: redactText(String(thrown.message || report.message)),
    filename: filename ? redactAddress(String(filename)) : undefined,
    lineno: thrown.lineNumber || report.lineno,
    colno: thrown.columnNumber || report.colno,
    stack: stack && stack.length > stackTraceLength ? `${stack.slice(0, stackTraceLength)}...` : stack,
  };
}

function describeThrown({ type, error }: ErrorReport): ThrownObject {
  if (error === undefined || error === null) return {};
  if (typeof error === 'object' || typeof error === 'function') return error;
  // `throw 'x'` gives 'x' as name and message; a rejection with 'x' keeps its event type as the
  // name.
  return { name: type === 'unhandledrejection' ? type : String(error), message: String(error) };
}

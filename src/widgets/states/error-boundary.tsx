import { Component, type ErrorInfo, type ReactNode } from 'react';
import { type CrashRecord, reportCrash } from '#src/telemetry/log/report-crash';
import { BareFrame } from './bare-frame';
import { CrashPage } from './crash-page';

interface ErrorBoundaryProps {
  /** Without it a part of the screen that fails is simply gone. */
  showErrorPage?: boolean;
  /** The boundary encloses the whole program. */
  bootstrapErrorPage?: boolean;
  /** Names what is drawn. After a failure another subject gets a chance of its own. */
  subject?: string;
  children: ReactNode;
}

interface ErrorBoundaryState {
  hasFailed: boolean;
  subject?: string;
}

/** Keeps a failure while drawing from spreading to the rest of the screen, and reports it. */
export class ErrorBoundary extends Component<ErrorBoundaryProps, ErrorBoundaryState> {
  override state: ErrorBoundaryState = { hasFailed: false };

  static getDerivedStateFromError() {
    return { hasFailed: true };
  }

  static getDerivedStateFromProps(
    { subject }: ErrorBoundaryProps,
    state: ErrorBoundaryState,
  ): ErrorBoundaryState | null {
    return subject === state.subject ? null : { subject, hasFailed: false };
  }

  override componentDidCatch(error: unknown, { componentStack }: ErrorInfo) {
    void reportCrash({ ...describeError(error), componentStack: componentStack ?? undefined });
  }

  override render() {
    const { showErrorPage, bootstrapErrorPage, children } = this.props;
    if (!this.state.hasFailed) return children;
    const page = showErrorPage && <CrashPage />;
    return bootstrapErrorPage ? <BareFrame>{page}</BareFrame> : page;
  }
}

function describeError(error: unknown): CrashRecord {
  if (!(error instanceof Error)) return { otherError: toJson(error) };
  const { name, message, stack } = error;
  return { errorName: name, errorMessage: message, stackTrace: `${name}: ${message}\n${stack}` };
}

/** Anything can be thrown, also what refers to itself. */
function toJson(value: unknown): string {
  try {
    return JSON.stringify(value);
  } catch {
    return String(value);
  }
}

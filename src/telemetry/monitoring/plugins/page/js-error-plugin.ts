import { eventTypes } from '../../events/rum-event';
import { quietly } from '../../quietly';
import { buildJsErrorEvent, type ErrorReport } from '../js-error-event';
import { RumPlugin } from '../rum-plugin';

export interface JsErrorPluginConfig {
  stackTraceLength?: number;
  ignore?: (report: ErrorReport) => boolean;
}

/** Records errors and rejections that nobody has caught. */
export class JsErrorPlugin extends RumPlugin {
  constructor(private readonly config: JsErrorPluginConfig = {}) {
    super('js-error');
  }

  enable() {
    window.addEventListener('error', this.onError);
    window.addEventListener('unhandledrejection', this.onRejection);
  }

  disable() {
    window.removeEventListener('error', this.onError);
    window.removeEventListener('unhandledrejection', this.onRejection);
  }

  override record(error: unknown) {
    this.recordJsErrorEvent(error instanceof ErrorEvent ? error : { type: 'error', error });
  }

  private recordJsErrorEvent(report: ErrorReport) {
    const { stackTraceLength = 1000 } = this.config;
    // Anything can be thrown, also what throws again when it is read.
    quietly(() => this.context?.record(eventTypes.jsError, buildJsErrorEvent(report, stackTraceLength)));
  }

  private readonly onError = (report: ErrorReport) => {
    if (!quietly(() => this.config.ignore?.(report))) this.recordJsErrorEvent(report);
  };

  private readonly onRejection = ({ type, reason }: PromiseRejectionEvent) =>
    this.onError({ type, error: reason });
}

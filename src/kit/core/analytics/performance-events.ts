/*
 * Reports response times as performance events, and the appearance of components as
 * `componentRendered` events. Each function for a time separates the measured value from the
 * details about it; `sendMetric` then drops values that aren't above zero and wraps the others
 * into a metric list with one entry.
 */
import { createUuid } from '#src/shared/uuid';
import { sendAnalyticsEvent, sendPerformanceEvent } from './send-analytics-event';

interface TableInteraction {
  /** In milliseconds. */
  interactionTime: number;
  userAction?: string;
  instanceIdentifier?: string;
  componentIdentifier?: string;
  /**
   * Goes out as 0 when it isn't told.
   */
  noOfResourcesInTable?: number;
  interactionMetadata?: string;
}

interface ModalPerformance {
  /** In milliseconds. */
  timeToContentReadyInModal: number;
  instanceIdentifier?: string;
  componentIdentifier?: string;
  modalMetadata?: string;
}

interface TaskCompletion {
  /** In milliseconds. */
  timeToRespondAfterFormSubmit: number;
  taskIdentifier?: string;
  taskFlowType?: string;
  taskType?: string;
  taskInteractionId?: string;
  completionMetadata?: string;
}

/** Reports how long the kit and the program took to respond. */
export const performanceEvents = {
  tableInteraction({
    interactionTime,
    userAction,
    instanceIdentifier = '',
    componentIdentifier = '',
    noOfResourcesInTable = 0,
    interactionMetadata = '',
  }: TableInteraction) {
    // An empty `userAction` counts as none here, just like a missing one.
    sendMetric(
      userAction ? 'timeToRespondToTableAction' : 'timeToRespondWithoutTableAction',
      interactionTime,
      {
        userAction,
        instanceIdentifier,
        componentIdentifier,
        noOfResourcesInTable,
        interactionMetadata,
      },
    );
  },

  modalPerformanceData({ timeToContentReadyInModal, ...details }: ModalPerformance) {
    sendMetric('timeToContentReadyInModal', timeToContentReadyInModal, details);
  },

  taskCompletionData({ timeToRespondAfterFormSubmit, ...details }: TaskCompletion) {
    sendMetric('timeToRespondAfterFormSubmit', timeToRespondAfterFormSubmit, details);
  },
};

function sendMetric(metricName: string, metricValue: number, details: object) {
  // Written as a negation so that NaN is dropped along with 0 and negative numbers: a comparison
  // with NaN is false, so `metricValue <= 0` would let it through.
  if (!(metricValue > 0)) return;
  // The details travel as text. JSON leaves out undefined values, so a missing `userAction` has no
  // key, while the defaults of a table interaction show up as `''` or 0.
  const metricDetails = JSON.stringify(details);
  sendPerformanceEvent({
    operationalData: {
      metricList: [{ metricName, metricValue, metricUnit: 'Milliseconds', metricDetails }],
    },
    timestamp: Date.now(),
  });
}

export const componentEvents = {
  /** Returns the id under which the component's appearance was reported. */
  componentMounted({ componentName, details }: { componentName: string; details?: object }): string {
    const taskInteractionId = createUuid();
    sendAnalyticsEvent({
      eventInteractionMetaData: { componentName, taskInteractionId, ...details },
      eventType: 'componentRendered',
    });
    return taskInteractionId;
  },
};

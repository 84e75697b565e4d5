import { funnelEvents } from '../analytics/funnel-events';
import { performanceEvents } from '../analytics/performance-events';

type Task = Parameters<typeof performanceEvents.taskCompletionData>[0];

/** Tells the host and the page around that a user has completed a form or a wizard. */
export function reportTaskCompletion(task: Task) {
  funnelEvents.funnelComplete({
    funnelInteractionId: task.taskInteractionId,
    funnelIdentifier: task.taskIdentifier,
  });
  performanceEvents.taskCompletionData(task);
  try {
    window.top?.document.dispatchEvent(new Event('kelvraui-creation-edit-flow-done'));
  } catch {
    // The outermost page is of another origin.
  }
}

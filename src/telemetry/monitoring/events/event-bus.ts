import type { RumEvent } from './rum-event';

type EventBusTopic = 'event';
type Subscriber = (event: RumEvent<object>) => void;

/** Tells plugins what the others have recorded, at once and in the order of subscription. */
export class EventBus {
  private readonly subscribers: Record<EventBusTopic, Subscriber[]> = { event: [] };

  subscribe(topic: EventBusTopic, subscriber: Subscriber) {
    this.subscribers[topic].push(subscriber);
  }

  unsubscribe(topic: EventBusTopic, subscriber: Subscriber): boolean {
    const index = this.subscribers[topic].indexOf(subscriber);
    if (index >= 0) this.subscribers[topic].splice(index, 1);
    return index >= 0;
  }

  dispatch(topic: EventBusTopic, event: RumEvent<object>) {
    // A subscriber may leave while it is told.
    for (const subscriber of [...this.subscribers[topic]]) subscriber(event);
  }
}

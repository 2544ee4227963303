import type { EventCategoryName } from './EventCategory';

export type Properties = Record<string, unknown>;

/** What a product-analytics service must provide. */
export interface AnalyticsProvider {
  /** Sends `props` and `extra` with the event. With `keep`, `extra` is also attached to all later events. */
  trackEvent(category: EventCategoryName, event: string, props: Properties, keep: boolean, extra: Properties): void;
  identifyUser(id: string): void;
  removeProperties(names: string[]): void;
  /** Forgets the user and all attached properties. */
  resetProperties(): void;
  /** Attaches properties to all later events, except those that are already attached. */
  setPropertyOnce(props: Properties): void;
  setUserProperties(props: Properties): void;
}

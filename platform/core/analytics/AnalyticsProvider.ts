import type { EventCategoryName } from './EventCategory';

export type Properties = Record<string, unknown>;

/** What a product-analytics service must provide. Screens use it through `trackAnalyticsEvent`. */
export interface AnalyticsProvider {
  /** Sends `props` and `extra` with the event. With `keep`, `extra` is also attached to all later events. */
  trackEvent(category: EventCategoryName, event: string, props: Properties, keep: boolean, extra: Properties): void;
  identifyUser(id: string): void;
  /** Detaches properties that were attached with `keep`. */
  removeProperties(names: string[]): void;
  /** Forgets the user and all attached properties. */
  resetProperties(): void;
  /** Attaches properties to all later events, except those that are already attached. */
  setPropertyOnce(props: Properties): void;
  /** Describes the user, not an event. */
  setUserProperties(props: Properties): void;
}

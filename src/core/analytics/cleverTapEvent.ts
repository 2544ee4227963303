import { type EventName, sendCTEvent } from '@/platform';
import { CTGenericData } from './CTGenericData';

/** Tracks an event with the engagement service. */
export const cleverTapEvent = (name: EventName<'engagement'>, properties: Record<string, unknown> = {}) =>
  sendCTEvent(name, { ...CTGenericData, ...properties });

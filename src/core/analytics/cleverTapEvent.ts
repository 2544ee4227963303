import { sendCTEvent } from '@/platform';
import { CTGenericData } from './CTGenericData';

/** Reports to the engagement service. */
export const cleverTapEvent = (name: string, properties: Record<string, unknown> = {}) =>
  sendCTEvent(name, { ...CTGenericData, ...properties });

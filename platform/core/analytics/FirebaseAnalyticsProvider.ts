import { isRecord } from '../utils/isRecord';
import type { Properties } from './AnalyticsProvider';
import type { EventName } from './eventNames';
import { sendEvent } from './eventOutbox';

/** Thrown when a third-party service is called with invalid arguments. */
export class ThirdPartyLibException extends Error {
  constructor(name: string, message: string, cause?: unknown) {
    super(message, { cause });
    this.name = name;
  }
}

/**
 * The service for advertising conversions, the few events that show an advert's success: sign-ups, deposits and others.
 */
export const FirebaseAnalyticsProvider = {
  Instance: {
    /** Throws if the arguments are invalid, but not if sending fails. */
    sendAnalyticEvent(name: EventName<'conversion'>, payload?: Properties) {
      if (!name?.trim()) {
        const reason = 'An Argument for eventName was not provided while sending to Firebase Analytics';
        throw new ThirdPartyLibException('INVALID_PARAMETER_ERROR', reason);
      }
      if (payload && !isRecord(payload)) {
        const reason = 'Payload for Firebase Analytics event is in Unexpected Format';
        throw new ThirdPartyLibException('INVALID_PARAMETER_ERROR', reason);
      }
      sendEvent('conversion', name, payload);
    },
  },
};

import { isRecord } from '../utils/isRecord';
import type { Properties } from './AnalyticsProvider';
import type { EventName } from './eventNames';
import { sendEvent } from './eventOutbox';

/** Why an outside service did not take what it was given. */
export class ThirdPartyLibException extends Error {
  constructor(name: string, message: string, cause?: unknown) {
    super(message, { cause });
    this.name = name;
  }
}

/** A few events that tell an advertiser of a conversion. */
export const FirebaseAnalyticsProvider = {
  Instance: {
    /** Throws on a call that makes no sense; what happens on the way stays there. */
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

import { ECResponse } from './paymentConstants';

/** An event of the payment SDK. `process_result` is the result of a payment. */
export interface SdkEvent {
  event?: string;
  error?: boolean;
  errorCode?: string;
  payload?: { status?: string; orderId?: string; bankErrorMessage?: string; availableApps?: unknown };
}

/** Keys of the texts that tell the player why a payment failed. */
export type FailureMessage = 'paymentPendingMsg' | 'paymentAuthorizationFailMsg' | 'paymentFailMsg';

/** The result of a payment, as reported by the payment SDK. */
type SdkResult =
  | { outcome: 'charged' }
  /** `paymentStatus` is the reason as named in analytics. */
  | {
      outcome: 'failed';
      paymentStatus: string;
      message: FailureMessage;
    }
  /** The event does not say whether money was taken, so the server has to be asked. */
  | { outcome: 'unclear' };

export function sdkResultOf({ event, payload }: SdkEvent): SdkResult {
  if (event !== 'process_result' || !payload?.status) return { outcome: 'unclear' };
  switch (payload.status) {
    case ECResponse.SUCCESS:
      return { outcome: 'charged' };
    case ECResponse.PENDING:
      return { outcome: 'failed', paymentStatus: 'PENDING_VBV', message: 'paymentPendingMsg' };
    case ECResponse.AUTHORIZATION_FAILED:
      // Analytics uses the other name for this status.
      return { outcome: 'failed', paymentStatus: 'AUTHENTICATION_FAILED', message: 'paymentAuthorizationFailMsg' };
    case ECResponse.NEW_ORDER:
      return { outcome: 'failed', paymentStatus: 'NEW', message: 'paymentFailMsg' };
    default:
      return {
        outcome: 'failed',
        paymentStatus: 'Unable to use selected payment method',
        message: 'paymentFailMsg',
      };
  }
}

import { ECResponse } from './paymentConstants';

/** An event of the payment SDK. */
export interface SdkEvent {
  event?: string;
  error?: boolean;
  errorCode?: string;
  payload?: { status?: string; orderId?: string; bankErrorMessage?: string; availableApps?: unknown };
}

export type FailureMessage = 'paymentPendingMsg' | 'paymentAuthorizationFailMsg' | 'paymentFailMsg';

/** How a payment has ended by the word of the payment SDK. */
type PaymentEnd =
  | { end: 'charged' }
  /** `paymentStatus` is what the reports call it. */
  | {
      end: 'failed';
      paymentStatus: string;
      message: FailureMessage;
    }
  /** It says nothing of the money: the server has to be asked. */
  | { end: 'unclear' };

export function paymentEndOf({ event, payload }: SdkEvent): PaymentEnd {
  if (event !== 'process_result' || !payload?.status) return { end: 'unclear' };
  switch (payload.status) {
    case ECResponse.SUCCESS:
      return { end: 'charged' };
    case ECResponse.PENDING:
      return { end: 'failed', paymentStatus: 'PENDING_VBV', message: 'paymentPendingMsg' };
    case ECResponse.AUTHORIZATION_FAILED:
      // The reports know it by the other name.
      return { end: 'failed', paymentStatus: 'AUTHENTICATION_FAILED', message: 'paymentAuthorizationFailMsg' };
    case ECResponse.NEW_ORDER:
      return { end: 'failed', paymentStatus: 'NEW', message: 'paymentFailMsg' };
    default:
      return { end: 'failed', paymentStatus: 'Unable to use selected payment method', message: 'paymentFailMsg' };
  }
}

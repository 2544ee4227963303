import type { MessageType } from '../components/FlashMessage';
import type { PaymentFlow } from '../records';
import type { MethodRow } from '../setup/getAvailablePaymentMethods';
import type { MethodPick } from '../stepProps';

/** A Paytm wallet that is waiting for its one-time code. */
export interface PaytmLinkTarget {
  /** The number that the code was sent to. */
  paytmNumber: string;
  /** The wallet id. Each new code has its own. */
  id: string;
}

/** The view that replaces the list of methods. */
export type MethodView = { method: 'CARD' | 'COLLECT' | 'UPI' } | { method: 'PAYTM'; target: PaytmLinkTarget };

/** A method may be listed in two sections but is selected in only one of them. */
export interface ChosenRow {
  section: string;
  /** The value of `instrumentOf`. */
  method: string;
}

/** Shared by the rows and views of the method step. */
export interface MethodStep {
  flow: PaymentFlow;
  /** In rupees. */
  amount: number;
  /** Contains one "%s" for a method's limit. */
  maxAmountLimitErrorMsg: string;
  userType: 'FTU' | 'RU';
  /** The row whose pay button is shown. */
  chosen?: ChosenRow;
  choose: (row: MethodRow, section: string) => void;
  /** Starts the payment. Does nothing while another one is starting. */
  pay: (pick: MethodPick) => void;
  isPaymentStarted: boolean;
  /** Whether the payment that is starting uses this method. */
  isPayingBy: (paymentType: string, paymentInstrument?: string) => boolean;
  /** The payment SDK has taken over the payment, so the details typed for it are no longer needed. */
  isHandedOver: boolean;
  open: (view: MethodView) => void;
  /** Shows a message at the top of the screen. */
  say: (message: string, type?: MessageType) => void;
}

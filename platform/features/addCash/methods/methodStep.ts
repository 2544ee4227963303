import type { MessageType } from '../components/FlashMessage';
import type { PaymentFlow } from '../records';
import type { MethodRow } from '../setup/getAvailablePaymentMethods';
import type { MethodPick } from '../stepProps';

/** A Paytm wallet that waits for its code. */
export interface PaytmLinkTarget {
  /** Where the code went. */
  paytmNumber: string;
  /** Each new code has a wallet id of its own. */
  id: string;
}

/** What stands in place of the list of methods. */
export type MethodView = { method: 'CARD' | 'COLLECT' | 'UPI' } | { method: 'PAYTM'; target: PaytmLinkTarget };

/** A method may be listed in two sections; it is chosen in one. */
export interface ChosenRow {
  section: string;
  /** As `instrumentOf` names it. */
  method: string;
}

/** What the rows and views of the method step share. */
export interface MethodStep {
  flow: PaymentFlow;
  /** In rupees. */
  amount: number;
  /** With one "%s" for a method's limit. */
  maxAmountLimitErrorMsg: string;
  userType: 'FTU' | 'RU';
  /** The row whose pay button is open. */
  chosen?: ChosenRow;
  choose: (row: MethodRow, section: string) => void;
  /** Pays at once. While a payment begins, it does nothing. */
  pay: (pick: MethodPick) => void;
  isPaymentStarted: boolean;
  /** The payment that begins is paid with this. */
  isPayingBy: (paymentType: string, paymentInstrument?: string) => boolean;
  /** The payment service has the payment: what was typed for it is not needed any more. */
  isHandedOver: boolean;
  open: (view: MethodView) => void;
  /** At the top of the screen. */
  say: (message: string, type?: MessageType) => void;
}

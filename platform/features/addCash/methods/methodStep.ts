import type { MessageType } from '../components/FlashMessage';
import type { PaymentFlow } from '../records';
import type { MethodRow } from '../setup/getAvailablePaymentMethods';
import type { MethodPick } from '../stepProps';

/** A Paytm wallet that is waiting for its one-time code. */
export interface PaytmLinkTarget {
  /** The number that the code was sent to. */
  paytmNumber: string;
  /** Returned when the code was requested, and needed to link the wallet. Changes with each new code. */
  walletId: string;
}

/**
 * Replaces the list of methods. "CARD" is the form for a new card, "COLLECT" the one for a UPI ID, "PAYTM" the one for
 * a wallet's one-time code. "UPI" is the list of all UPI apps.
 */
export type MethodView = { method: 'CARD' | 'COLLECT' | 'UPI' } | { method: 'PAYTM'; target: PaytmLinkTarget };

/** A method may be listed in two sections but is selected in only one of them. */
export interface SelectedRow {
  section: string;
  /** Identifies the row in its section: the value of `rowKeyOf`. */
  key: string;
}

/** The state and actions that the rows and views of the method step share. */
export interface MethodStep {
  /** The kind of wallet that the player has. */
  flow: PaymentFlow;
  /** In rupees. */
  amount: number;
  /** Shown in the rows of methods whose limit is below the amount. Contains one "%s" for that limit. */
  maxAmountLimitErrorMsg: string;
  /** "FTU": the player has never added cash. */
  userType: 'FTU' | 'RU';
  /** The row whose pay button is shown. */
  selectedRow?: SelectedRow;
  selectRow: (row: MethodRow, section: string) => void;
  /** Starts the payment, in place of one that is being started. */
  pay: (pick: MethodPick) => void;
  /** A payment is starting or ending: pay buttons show a spinner. */
  isPaymentStarted: boolean;
  /** Whether the payment that is starting uses this method. Without an instrument, only the type is compared. */
  isPayingBy: (paymentType: string, paymentInstrument?: string) => boolean;
  /** The payment SDK has taken over the payment, so the details typed for it are no longer needed. */
  hasSdkTakenOver: boolean;
  openView: (view: MethodView) => void;
  /** Shows a message at the top of the screen. */
  showMessage: (message: string, type?: MessageType) => void;
}

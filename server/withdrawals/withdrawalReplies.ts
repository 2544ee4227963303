import { rupees } from '../ledger/ledger';
import { breakdownOf } from '../tax/tds';
import type { World } from '../world';
import { bankPart, paidOut, type Quote } from './quotes';
import { STATUS, type Withdrawal } from './withdrawals';

// The records of quotes and withdrawals as the app reads them, in rupees.

/** Returns how the tax on a withdrawal is calculated: the amounts requested, deducted (`tds_final`) and paid out. */
export const taxRecord = (quote: Quote) => ({
  ...breakdownOf(quote.taxYear, bankPart(quote)),
  id: quote.id,
  w_amnt_rqst: rupees(quote.requested),
  tds_final: rupees(quote.tds),
  w_amnt_crdt: rupees(paidOut(quote)),
});

/** In the names, `gs` is the game balance, `bs` the part for the bank, and `ds` the discount credits. */
function offerFields(quote: Quote) {
  const { offer, toGame, credits, requested } = quote;
  return {
    offerType: offer?.offerType,
    label: offer?.label,
    title: offer?.title,
    offerImgUrl: '',
    requestedAmount: rupees(requested),
    withdrawalAmount: rupees(paidOut(quote)),
    gsAmount: rupees(toGame),
    bsAmount: rupees(bankPart(quote)),
    offerCredit: { ds: rupees(credits) },
    tdsDeducted: rupees(quote.tds),
  };
}

const percentage = (part: number, whole: number) => Math.round((part / whole) * 100);

export const offerRecord = (quote: Quote) => ({
  ...offerFields(quote),
  withdrawRequestId: quote.id,
  totalUserGainedAmount: rupees(paidOut(quote) + quote.toGame + quote.credits),
  discountedWithdrawalFee: 0,
  bsProportion: percentage(bankPart(quote), quote.requested),
  gsProportion: percentage(quote.toGame, quote.requested),
  isYearEndWithdrawal: false,
});

const STATUS_NAMES = {
  [STATUS.new]: 'New',
  [STATUS.atBank]: 'Processing',
  [STATUS.failed]: 'Failed',
  [STATUS.cancelled]: 'Cancelled',
  [STATUS.done]: 'Successful',
};

function documentsOf({ transactionId, statusId, quote }: Withdrawal, origin: string) {
  if (statusId !== STATUS.done) return {};
  const folder = `${origin}/bfm/api/withdrawal/${transactionId}`;
  return {
    downloadInvoiceLink: `${folder}/invoice.pdf`,
    ...(quote.offer && { downloadCreditNoteLink: `${folder}/credit-note.pdf` }),
  };
}

export function withdrawalRecord({ payouts, withdrawals }: World, withdrawal: Withdrawal, origin: string) {
  const { quote, destination, statusId } = withdrawal;
  const bank =
    destination.mode === 'BANK'
      ? payouts.banksOf(quote.userId).find(({ accountNumber }) => accountNumber === destination.accountNumber)
      : undefined;
  return {
    ...offerFields(quote),
    // The classic wallet does not show how the amount was divided between bank and game balance.
    ...(!withdrawal.walletSwitch && { gsAmount: undefined, bsAmount: undefined }),
    ...documentsOf(withdrawal, origin),
    transactionId: withdrawal.transactionId,
    transactionStatusId: statusId,
    transactionStatus: STATUS_NAMES[statusId],
    amount: rupees(paidOut(quote)),
    totalAmountRequested: rupees(quote.requested),
    withdrawalFee: 0,
    mode: destination.mode,
    createdAt: withdrawal.createdAt,
    updatedAt: withdrawal.updatedAt,
    bankName: bank?.bankName,
    bankAccountNumber: bank?.accountNumber,
    paymentSubMethod: destination.mode === 'UPI' ? destination.upiHandle : undefined,
    utr: withdrawal.utr,
    isOfferFlow: quote.offer !== undefined,
    isYearEndWithdrawal: withdrawals.isYearOver(withdrawal),
  };
}

import { navigate } from '@/platform/core/navigation';
import type { TransactionRecord } from './historyCalls';
import { invoiceProperties, trackTransactionEvent } from './historyEvents';
import { TRANSACTION_DETAILS_ROUTE } from './transactionTable';

const parentRoute = TRANSACTION_DETAILS_ROUTE.ALL_TRANSACTIONS; // For analytics.

/** Opens the details of a transaction. Taxes and withdrawals have their own screens. */
export function openTransaction(record: TransactionRecord, isInvoice: boolean) {
  const { txnCategory, txnAmount, txnHeader, detailsObj, walletSwitch } = record;
  if (isInvoice) trackTransactionEvent('MPF_TXN_INVOICE_CLICK', invoiceProperties(record));
  if (txnCategory === 'TDS') {
    // An entry as in the list of deducted tax: amount, description and id.
    const data = { amt: txnAmount, dsc: txnHeader, tId: detailsObj?.['Tds Id'] };
    return navigate('TdsTransactionDetails', { data, parentRoute });
  }
  if (txnCategory === 'WITHDRAWAL') {
    const transactionId = detailsObj?.['Withdrawal Id'];
    return navigate('WithdrawalDetails', { transactionId, parentRoute, isPostGst: walletSwitch });
  }
  navigate('TransactionDetails', { data: record, isInvoice });
}

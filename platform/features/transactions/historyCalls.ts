import { failureOf, get, isAccepted, payloadOf, type ServerEnvelope } from '@/platform/core/http/ApiCall';
import { platformState } from '@/platform/core/store/platformState';
import { baseUrl } from '@/platform/core/utils/urls';
import { ANY_ID, type ValidFields, validFields, validInPlace } from '@/platform/core/utils/validFields';
import { PAGE_SIZE } from '@/protocol/PAGE_SIZE';
import { gameNameOf, TRANSACTIONS_FILTER_MAPPING } from './transactionTable';

// The models of the server's records, for `validFields`: a sample value shows the type of each field.

/** One line of what an amount consists of. `type` is the server's name for it, such as "gst" or "discountCredits". */
const PART = { type: '', title: '', amount: 0 };
export type TransactionPart = ValidFields<typeof PART>;

const TRANSACTION = {
  txnId: '',
  txnHeader: '',
  /** Milliseconds, or a date. */
  txnTime: '',
  /** "Credit" or "Debit"; anything else has no sign, such as a transfer between balances. */
  txnType: '',
  txnAmount: 0,
  /** A value of TRANSACTION_CATEGORY. */
  txnCategory: '',
  /** For deposits, withdrawals and most taxes a value of TRANSACTION_STATUS. For others a kind, such as "Refund". */
  txnSubCategory: '',
  /** Where the money came from or went to, such as a payment method, a game or a bank account. */
  title1: '',
  /** True if it was made with the GST wallet, whose transactions have their own layout. */
  walletSwitch: true,
  showVuzuvEzeziTag: true,
  detailsObj: {
    // How much the balances of the classic wallet have changed.
    Deposit: 0,
    Winnings: 0,
    Bonus: 0,
    'Extra Cash': 0,
    'Leaderboard Id': '',
    'Contest Id': '',
    'Tournament Id': '',
    'Battle Id': '',
    'Table Id': '',
    createdAt: '',
    updatedAt: '',
    Reason: '',
    'Tds Amount': 0,
    'Tds Id': '',
    'Withdrawal Id': ANY_ID,
    'order id': '',
  },
  /** What the amount consists of, for the details with the GST wallet. */
  amountBreakup: { title: '', subtitle: '', data: [PART] },
  /** How the money was split, for the transaction's row in the list. */
  footerInfo: { data: [PART] },
};
const INVOICE = {
  id: '',
  txnHeader: '',
  txnTime: '',
  txnAmount: 0,
  gameId: 0,
  /** Two ids whose meaning depends on the game, such as a table's and a hand's in poker. */
  secondIdentification: '',
  thirdIdentification: '',
};
export type InvoiceRecord = ValidFields<typeof INVOICE>;
export type TransactionRecord = ValidFields<typeof TRANSACTION> & Partial<InvoiceRecord>;

export interface TransactionPage {
  /** Invalid records stay in the list as undefined, since a shorter page is treated as the last one. */
  list: (TransactionRecord | undefined)[];
  /** The older history has more transactions. */
  showOld?: boolean;
}

/** Returns a page of ten transactions, newest first. Pages start at 0; `filter` is the filter's position in its tab. */
export async function getTransactions(
  category: string,
  filter: number,
  page: number,
): Promise<TransactionPage | undefined> {
  const subCategory = TRANSACTIONS_FILTER_MAPPING[category]?.[filter];
  if (!subCategory) return undefined;
  const reply = await get<ServerEnvelope<{ transactionList?: unknown; toShowOldTxns?: boolean }>>({
    url: `${baseUrl()}api/all-txns/v1/fetch?page=${page}&category=${category}&subCategory=${subCategory}`,
    onlyReads: true,
  });
  const data = reply.success ? reply.body.data : undefined;
  const list = validInPlace(TRANSACTION, data?.transactionList);
  return list && { list, showOld: data?.toShowOldTxns === true };
}

/** Converts an invoice to a transaction, so that the same components show both. */
const mapInvoiceDataToTxnData = (invoice: InvoiceRecord): TransactionRecord => ({
  ...invoice,
  detailsObj: { Deposit: invoice.txnAmount },
  txnType: 'Debit',
  title1: gameNameOf(invoice.gameId),
});

/** Returns a page of game invoices. Pages start at 1. */
export async function getInvoiceDataFromApi(page: number): Promise<TransactionPage | undefined> {
  const { userId } = platformState().authStore;
  const reply = await get<ServerEnvelope<{ invoiceData?: unknown; error?: unknown }>>({
    url: `${baseUrl()}bfm/invoice/data?userId=${userId}&pageNumber=${page}&pageSize=${PAGE_SIZE}`,
    onlyReads: true,
  });
  // An accepted call without data means that there are no invoices.
  const data = payloadOf(reply) ?? (isAccepted(reply) ? {} : undefined);
  if (!data || data.error) return undefined;
  const invoices = validInPlace(INVOICE, data.invoiceData ?? []);
  return invoices && { list: invoices.map((invoice) => invoice && mapInvoiceDataToTxnData(invoice)) };
}

/** Returns the URL of a game's invoice. */
export async function getDownloadUrl(invoiceId: string): Promise<{ invoiceUrl: string } | { failure: string }> {
  const reply = await get<ServerEnvelope<{ invoiceUrl?: string }>>({
    url: `${baseUrl()}bfm/invoice/download?invoiceId=${encodeURIComponent(invoiceId)}`,
    onlyReads: true,
  });
  const { invoiceUrl } = validFields({ invoiceUrl: '' }, payloadOf(reply)) ?? {};
  return invoiceUrl ? { invoiceUrl } : { failure: failureOf(reply) };
}

export interface EmailStatus {
  emailId?: string;
  /** A value of EMAIL_STATUS. */
  emailStatus: number;
}

/** Returns the player's email address and its status, or undefined if the request failed or the status is unknown. */
export async function getEmailStatus(): Promise<EmailStatus | undefined> {
  const reply = await get<ServerEnvelope>({ url: `${baseUrl()}api/user/get-email-status`, onlyReads: true });
  const { email, emailStatus } = validFields({ email: '', emailStatus: 0 }, payloadOf(reply)) ?? {};
  return emailStatus ? { emailId: email, emailStatus } : undefined;
}

/** Requests a statement of transactions by email. `duration` is in months. Returns whether the server accepted it. */
export const requestTransactionReport = async (duration: number) =>
  isAccepted(await get<ServerEnvelope>({ url: `${baseUrl()}api/user/generate-txn-report?duration=${duration}` }));

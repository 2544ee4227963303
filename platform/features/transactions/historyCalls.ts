import { failureOf, get, isAccepted, payloadOf, type ServerEnvelope } from '@/platform/core/http/ApiCall';
import { platformState } from '@/platform/core/store/platformState';
import { ANY_ID, type Fitted, fitted, fittedInPlace } from '@/platform/core/utils/fitted';
import { baseUrl } from '@/platform/core/utils/urls';
import { PAGE_SIZE } from '@/protocol/PAGE_SIZE';
import { gameNameOf, TRANSACTIONS_FILTER_MAPPING } from './transactionTable';

const PART = { type: '', title: '', amount: 0 };
export type TransactionPart = Fitted<typeof PART>;

const TRANSACTION = {
  txnId: '',
  txnHeader: '',
  /** Milliseconds, or a date. */
  txnTime: '',
  txnType: '',
  txnAmount: 0,
  txnCategory: '',
  txnSubCategory: '',
  /** How it was paid, or for which game. */
  title1: '',
  /** It belongs to the newer wallet, which has a layout of its own. */
  walletSwitch: true,
  showVuzuvEzeziTag: true,
  detailsObj: {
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
  amountBreakup: { title: '', subtitle: '', data: [PART] },
  footerInfo: { data: [PART] },
};
const INVOICE = {
  id: '',
  txnHeader: '',
  txnTime: '',
  txnAmount: 0,
  gameId: 0,
  secondIdentification: '',
  thirdIdentification: '',
};
export type InvoiceRecord = Fitted<typeof INVOICE>;
export type TransactionRecord = Fitted<typeof TRANSACTION> & Partial<InvoiceRecord>;

export interface TransactionPage {
  /** What is no record keeps its place, since a shorter page is taken for the last one. */
  list: (TransactionRecord | undefined)[];
  /** There are older ones, which another list has. */
  showOld?: boolean;
}

/** Ten of a kind, newest first; the first page is 0. `filter`: its place in the tab. */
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
  const list = fittedInPlace(TRANSACTION, data?.transactionList);
  return list && { list, showOld: data?.toShowOldTxns === true };
}

/** An invoice as a line of the history. */
const mapInvoiceDataToTxnData = (invoice: InvoiceRecord): TransactionRecord => ({
  ...invoice,
  detailsObj: { Deposit: invoice.txnAmount },
  txnType: 'Debit',
  title1: gameNameOf(invoice.gameId),
});

/** Invoices of games; the first page is 1. */
export async function getInvoiceDataFromApi(page: number): Promise<TransactionPage | undefined> {
  const { userId } = platformState().authStore;
  const reply = await get<ServerEnvelope<{ invoiceData?: unknown; error?: unknown }>>({
    url: `${baseUrl()}bfm/invoice/data?userId=${userId}&pageNumber=${page}&pageSize=${PAGE_SIZE}`,
    onlyReads: true,
  });
  const data = payloadOf(reply) ?? (isAccepted(reply) ? {} : undefined);
  if (!data || data.error) return undefined;
  const invoices = fittedInPlace(INVOICE, data.invoiceData ?? []);
  return invoices && { list: invoices.map((invoice) => invoice && mapInvoiceDataToTxnData(invoice)) };
}

/** Where an invoice lies. */
export async function getDownloadUrl(invoiceId: string): Promise<{ invoiceUrl: string } | { failure: string }> {
  const reply = await get<ServerEnvelope<{ invoiceUrl?: string }>>({
    url: `${baseUrl()}bfm/invoice/download?invoiceId=${encodeURIComponent(invoiceId)}`,
    onlyReads: true,
  });
  const { invoiceUrl } = fitted({ invoiceUrl: '' }, payloadOf(reply)) ?? {};
  return invoiceUrl ? { invoiceUrl } : { failure: failureOf(reply) };
}

export interface EmailStatus {
  emailId?: string;
  /** A value of EMAIL_STATUS. */
  emailStatus: number;
}

/** Undefined until the server knows. */
export async function getEmailStatus(): Promise<EmailStatus | undefined> {
  const reply = await get<ServerEnvelope>({ url: `${baseUrl()}api/user/get-email-status`, onlyReads: true });
  const { email, emailStatus } = fitted({ email: '', emailStatus: 0 }, payloadOf(reply)) ?? {};
  return emailStatus ? { emailId: email, emailStatus } : undefined;
}

/** The report goes to the player's address; false when it will not come. `duration`: months. */
export const requestTransactionReport = async (duration: number) =>
  isAccepted(await get<ServerEnvelope>({ url: `${baseUrl()}api/user/generate-txn-report?duration=${duration}` }));

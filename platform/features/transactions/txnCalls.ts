import { acceptedBody, get, type ServerEnvelope } from '@/platform/core/http/ApiCall';
import { type Fitted, fitted } from '@/platform/core/utils/fitted';
import { baseUrl } from '@/platform/core/utils/urls';
import type { WalletTdsData } from '../tax/tdsActions';
import type { fetchTransactionListAction, fetchWithdrawalListAction, Transaction, Withdrawal } from './txnActions';

export const getTransactionsList = ({ count, start, withDetails }: ReturnType<typeof fetchTransactionListAction>) =>
  get<ServerEnvelope<Transaction[]>>({
    url: `${baseUrl()}bfm/api/getTxns?cnt=${count}&strt=${start}&withDetails=${withDetails}`,
  });

export const getWithdrawalList = ({ limit, start }: ReturnType<typeof fetchWithdrawalListAction>) =>
  get<ServerEnvelope<{ result?: Withdrawal[] }>>({
    url: `${baseUrl()}bfm/api/v2/withdrawal?limit=${limit}&strt=${start}`,
  });

const ENTRY = {
  txnId: '',
  txnHeader: '',
  txnTime: '',
  txnType: '',
  txnAmount: 0,
  detailsObj: { 'Withdrawal Id': 0 },
  amountBreakup: { data: [{ type: '' }] },
};
export type TransactionEntry = Fitted<typeof ENTRY>;
export type TransactionCategory = 'ALL' | 'WITHDRAWAL' | 'REWARDS';

/**
 * Ten of a kind, newest first; the first page is 0. What is no record keeps its place, since a shorter page is taken for
 * the last one.
 */
export async function getTransactions(
  category: TransactionCategory,
  page: number,
): Promise<(TransactionEntry | undefined)[] | undefined> {
  const reply = await get<ServerEnvelope<{ transactionList?: unknown }>>({
    url: `${baseUrl()}api/all-txns/v1/fetch?page=${page}&category=${category}&subCategory=ALL`,
  });
  const list = acceptedBody(reply)?.data?.transactionList;
  return Array.isArray(list) ? list.map((entry) => fitted(ENTRY, entry)) : undefined;
}

/** While the tax of the year is deducted, nobody adds, plays for or withdraws money. */
export const fetchTDSBlockStatus = () =>
  get<ServerEnvelope<{ blocked?: boolean }>>({ url: `${baseUrl()}api/tds-liability/block-status` });

/** How the tax of a withdrawal comes about. */
export const fetchTaxCalculation = (transactionId: number | string) =>
  get<ServerEnvelope<object>>({ url: `${baseUrl()}bfm/tds/info/${encodeURIComponent(transactionId)}` });

/** The tax on the balance at the end of the year. */
export const fetchTDSLiabilityInfo = () => get<ServerEnvelope<WalletTdsData>>({ url: `${baseUrl()}api/tds-liability` });

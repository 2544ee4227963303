import { acceptedBody, get, type ServerEnvelope } from '@/platform/core/http/ApiCall';
import { type Fitted, fitted } from '@/platform/core/utils/fitted';
import { baseUrl } from '@/platform/core/utils/urls';
import type { fetchTransactionListAction, fetchWithdrawalListAction, Transaction, Withdrawal } from './txnActions';

export const getTransactionsList = ({ count, start, withDetails }: ReturnType<typeof fetchTransactionListAction>) =>
  get<ServerEnvelope<Transaction[]>>({
    url: `${baseUrl()}bfm/api/getTxns?cnt=${count}&strt=${start}&withDetails=${withDetails}`,
  });

export const getWithdrawalList = ({ limit, start }: ReturnType<typeof fetchWithdrawalListAction>) =>
  get<ServerEnvelope<{ result?: Withdrawal[] }>>({
    url: `${baseUrl()}bfm/api/v2/withdrawal?limit=${limit}&strt=${start}`,
  });

const PART = { type: '', title: '', amount: 0 };
const ENTRY = {
  txnId: '',
  txnHeader: '',
  txnTime: '',
  txnType: '',
  txnAmount: 0,
  txnCategory: '',
  txnSubCategory: '',
  title1: '',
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
    'Withdrawal Id': 0,
    'order id': '',
  },
  amountBreakup: { title: '', subtitle: '', data: [PART] },
  footerInfo: { data: [PART] },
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

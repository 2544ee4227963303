import { get, type ServerEnvelope } from '@/platform/core/http/ApiCall';
import { baseUrl } from '@/platform/core/utils/urls';
import type { fetchTransactionListAction, fetchWithdrawalListAction, Transaction, Withdrawal } from './txnActions';

/** The calls for the older history, made by `watchTxn`. Those for the transaction history are in `historyCalls.ts`. */

export const getTransactionsList = ({ count, start, withDetails }: ReturnType<typeof fetchTransactionListAction>) =>
  get<ServerEnvelope<Transaction[]>>({
    url: `${baseUrl()}bfm/api/getTxns?cnt=${count}&strt=${start}&withDetails=${withDetails}`,
    onlyReads: true,
  });

export const getWithdrawalList = ({ limit, start }: ReturnType<typeof fetchWithdrawalListAction>) =>
  get<ServerEnvelope<{ result?: Withdrawal[] }>>({
    url: `${baseUrl()}bfm/api/v2/withdrawal?limit=${limit}&strt=${start}`,
    onlyReads: true,
  });

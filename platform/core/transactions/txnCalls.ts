import { get, type ServerEnvelope } from '../http/ApiCall';
import { baseUrl } from '../utils/urls';
import type { fetchTransactionListAction, fetchWithdrawalListAction, Transaction, Withdrawal } from './txnActions';

export const getTransactionsList = ({ count, start, withDetails }: ReturnType<typeof fetchTransactionListAction>) =>
  get<ServerEnvelope<Transaction[]>>({
    url: `${baseUrl()}bfm/api/getTxns?cnt=${count}&strt=${start}&withDetails=${withDetails}`,
  });

export const getWithdrawalList = ({ limit, start }: ReturnType<typeof fetchWithdrawalListAction>) =>
  get<ServerEnvelope<{ result?: Withdrawal[] }>>({
    url: `${baseUrl()}bfm/api/v2/withdrawal?limit=${limit}&strt=${start}`,
  });

import { get, type ServerEnvelope } from '../http/ApiCall';
import { baseUrl } from '../utils/urls';
import type { WalletTdsData } from './tdsActions';
import type { fetchTransactionListAction, fetchWithdrawalListAction, Transaction, Withdrawal } from './txnActions';

export const getTransactionsList = ({ count, start, withDetails }: ReturnType<typeof fetchTransactionListAction>) =>
  get<ServerEnvelope<Transaction[]>>({
    url: `${baseUrl()}bfm/api/getTxns?cnt=${count}&strt=${start}&withDetails=${withDetails}`,
  });

export const getWithdrawalList = ({ limit, start }: ReturnType<typeof fetchWithdrawalListAction>) =>
  get<ServerEnvelope<{ result?: Withdrawal[] }>>({
    url: `${baseUrl()}bfm/api/v2/withdrawal?limit=${limit}&strt=${start}`,
  });

/** While the tax of the year is deducted, nobody adds, plays for or withdraws money. */
export const fetchTDSBlockStatus = () =>
  get<ServerEnvelope<{ blocked?: boolean }>>({ url: `${baseUrl()}api/tds-liability/block-status` });

/** The tax on the balance at the end of the year. */
export const fetchTDSLiabilityInfo = () => get<ServerEnvelope<WalletTdsData>>({ url: `${baseUrl()}api/tds-liability` });

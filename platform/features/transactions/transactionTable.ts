import type { TransactionTab } from '@/platform/core/remoteConfig/configRecords';

/** The servers' names for transactions, and what they mean to the screens. */

export const TRANSACTION_CATEGORY = {
  ALL: 'ALL',
  ADDCASH: 'ADDCASH',
  CASHGAMES: 'CASHGAMES',
  WITHDRAWAL: 'WITHDRAWAL',
  REWARDS: 'REWARDS',
  TDS: 'TDS',
  OTHERS: 'OTHERS',
  INVOICE: 'INVOICE',
} as const;

export const TRANSACTION_STATUS = { SUCCESS: 'Success', IN_PROGRESS: 'Processing', FAILURE: 'Failure' } as const;

/** Where a transaction's details were opened from. */
export const TRANSACTION_DETAILS_ROUTE = {
  ALL_TRANSACTIONS: 'All Transactions',
  WITHDRAWAL: 'Withdrawal',
  TDS_INFO: 'Tds Info',
} as const;

/** The server's names for the filters, by their position in the tab. */
export const TRANSACTIONS_FILTER_MAPPING: Readonly<Partial<Record<string, readonly string[]>>> = {
  ALL: ['ALL'],
  ADDCASH: ['ALL', 'SUCCESS', 'FAILURE', 'PROCESSING'],
  CASHGAMES: ['ALL', 'BUY-IN', 'WINNINGS', 'REFUND'],
  WITHDRAWAL: ['ALL', 'SUCCESS', 'FAILURE', 'PROCESSING'],
  REWARDS: ['ALL', 'EARNED', 'EXPIRED'],
  TDS: ['ALL'],
  OTHERS: ['ALL'],
};

/** The tab for game invoices. It follows those in the remote configuration, which have the values 0 to 6. */
export const INVOICE_TAB_CONFIG: TransactionTab = {
  key: TRANSACTION_CATEGORY.INVOICE,
  title: 'Invoice',
  value: 7,
  disabled: false,
  filters: [{ label: 'Invoice', value: 0 }],
};

const GAME_ID_MAPPING: Partial<Record<number, string>> = {
  1: 'Fantasy Sports',
  228: 'Zave',
  101: 'Poker',
  102: 'Rummy',
};
/** Returns the game's name on an invoice. */
export const gameNameOf = (gameId = 0) => GAME_ID_MAPPING[gameId] ?? 'Casual Games';

/** Whether a `txnSubCategory` is a status. Deposits and withdrawals have one, but also most taxes. */
export const isAddCashWithdrawalTransaction = (txnSubCategory = '') =>
  Object.values<string>(TRANSACTION_STATUS).includes(txnSubCategory);

const SIGNS: Partial<Record<string, string>> = { Credit: '+', Debit: '-' };
/** Returns "+" or "-", or nothing, for example for a failed deposit or a transfer between balances. */
export const getTransactionSign = (txnType = '') => SIGNS[txnType] ?? '';

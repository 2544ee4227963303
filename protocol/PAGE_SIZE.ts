/** The number of entries per page in the lists of transactions, withdrawals, invoices and taxes. */
export const PAGE_SIZE = 10;

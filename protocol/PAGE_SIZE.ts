/** The number of entries per page of the wallet's history and of its taxes. */
export const PAGE_SIZE = 10;

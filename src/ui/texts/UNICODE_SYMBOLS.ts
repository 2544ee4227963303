export const UNICODE_SYMBOLS = { rupee: '₹', ampersand: '&' } as const;
/** Separates two values, or begins an item of a list. */
export const DOT_STRING = '•';

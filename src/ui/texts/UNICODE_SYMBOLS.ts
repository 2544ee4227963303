export const UNICODE_SYMBOLS = { rupee: '₹', ampersand: '&' } as const;
export const DOT_STRING = '•';

/**
 * Limits of one withdrawal in paise, and of the number per day. Texts mention the latter too: if you change it, run
 * `git grep "once a day\|withdrawal a day"`.
 */
export const LIMITS = { min: 25_00, max: 50_000_00, perDay: 1 };
/** What a user without KYC can withdraw in total: the sum in paise, and the number of withdrawals. */
export const WITHOUT_KYC = { amount: 10_000_00, count: 5 };

/** In paise. Texts name the day's one withdrawal too: `git grep "once a day\|withdrawal a day"`. */
export const LIMITS = { least: 25_00, most: 50_000_00, perDay: 1 };
/** In all, until KYC is done. */
export const WITHOUT_KYC = { amount: 10_000_00, count: 5 };

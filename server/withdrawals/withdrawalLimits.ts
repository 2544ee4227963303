/** In paise. Texts mention the limit of one withdrawal a day too: `git grep "once a day\|withdrawal a day"`. */
export const LIMITS = { min: 25_00, max: 50_000_00, perDay: 1 };
/** In total, with the amount in paise. */
export const WITHOUT_KYC = { amount: 10_000_00, count: 5 };

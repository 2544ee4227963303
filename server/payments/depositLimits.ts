/** All limits are in paise, and apply to the amount that the player pays, including GST. */
export const MIN_DEPOSIT = 25_00;
export const MAX_DEPOSIT = 50_000_00;
export const MAX_DEPOSIT_WITHOUT_KYC = 10_000_00;
/** In total, over the account's lifetime. */
export const MAX_TOTAL_WITHOUT_KYC = 10_000_00;

export const isDepositAmount = (gross: number) => gross >= MIN_DEPOSIT && gross <= MAX_DEPOSIT;

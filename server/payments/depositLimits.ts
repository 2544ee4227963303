/** In paise, as all limits here. */
export const LEAST_DEPOSIT = 25_00;
export const MOST_DEPOSIT = 50_000_00;
export const ONCE_WITHOUT_KYC = 10_000_00;
/** In a lifetime. */
export const EVER_WITHOUT_KYC = 10_000_00;

export const isDeposit = (gross: number) => gross >= LEAST_DEPOSIT && gross <= MOST_DEPOSIT;

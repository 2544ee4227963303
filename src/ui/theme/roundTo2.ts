/** For amounts: two decimals at most, a half rounded upwards. */
export const roundTo2 = (amount: number) => Math.round(amount * 100) / 100;

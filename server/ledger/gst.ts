export const GST_PERCENT = 28;

// In the GST wallet, the amount that a player deposits includes the tax; only the rest is credited. All in paise.

/** Returns how much of a deposit is credited. */
export const taxableOf = (gross: number) => Math.round((gross * 100) / (100 + GST_PERCENT));

/** Returns the deposit that is needed to have `taxable` credited. */
export const grossOf = (taxable: number) => Math.ceil((taxable * (100 + GST_PERCENT)) / 100);

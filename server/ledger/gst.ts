export const GST_PERCENT = 28;

/** What of a deposit reaches the purse: the tax is contained in the amount. In paise. */
export const taxableOf = (gross: number) => Math.round((gross * 100) / (100 + GST_PERCENT));

/** The smallest deposit of which `taxable` reaches the purse. */
export const grossOf = (taxable: number) => Math.ceil((taxable * (100 + GST_PERCENT)) / 100);

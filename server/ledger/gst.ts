export const GST_PERCENT = 28;

/** Returns the part of a deposit that is credited: the amount paid includes the tax. In paise. */
export const taxableOf = (gross: number) => Math.round((gross * 100) / (100 + GST_PERCENT));

/** Returns the smallest deposit of which `taxable` is credited. */
export const grossOf = (taxable: number) => Math.ceil((taxable * (100 + GST_PERCENT)) / 100);

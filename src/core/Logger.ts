/** The general diagnostic log is disabled: it accepts any values and ignores them. */
export const Logger = { write(..._values: unknown[]) {} };

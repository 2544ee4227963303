/** The general diagnostic log is switched off: it takes anything and keeps nothing. */
export const Logger = { write(..._values: unknown[]) {} };

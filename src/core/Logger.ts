/**
 * The general diagnostic log, which is disabled: `write` does nothing. Matches have a log of their own, `battleLogger`.
 */
export const Logger = { write(..._values: unknown[]) {} };

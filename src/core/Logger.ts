/** The general diagnostic log, which is disabled. Matches have a log of their own, `battleLogger`. */
export const Logger = { write(..._values: unknown[]) {} };

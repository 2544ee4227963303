const TIMEOUT_MS = 3_000;

/**
 * Resolves with undefined if the promise takes too long. Callers then continue with the last known data: an outdated
 * balance does no harm, as the server checks it again at the join.
 */
export const withTimeout = <Answer>(answer: Promise<Answer>): Promise<Answer | undefined> =>
  Promise.race([answer, new Promise<undefined>((resolve) => setTimeout(resolve, TIMEOUT_MS, undefined))]);

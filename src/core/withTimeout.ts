const TIMEOUT_MS = 3_000;

/**
 * Waits for a promise, but three seconds at most: then returns undefined, and callers continue without the result. For
 * example, a player can join a battle with an outdated balance on screen, since the server checks the balance again.
 */
export const withTimeout = <Answer>(answer: Promise<Answer>): Promise<Answer | undefined> =>
  Promise.race([answer, new Promise<undefined>((resolve) => setTimeout(resolve, TIMEOUT_MS, undefined))]);

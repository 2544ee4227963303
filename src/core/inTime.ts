const PATIENCE_MS = 3_000;

/** Nobody waits long for newer facts about the purse: without them the last ones count, and the join decides. */
export const inTime = <Answer>(answer: Promise<Answer>): Promise<Answer | undefined> =>
  Promise.race([answer, new Promise<undefined>((resolve) => setTimeout(resolve, PATIENCE_MS, undefined))]);

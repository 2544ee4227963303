/**
 * The end of an account number, or the start of a UPI ID, chooses what happens to the account and to withdrawals sent
 * to it. Any other account is verified, and paid.
 */
const SCENARIOS = {
  /** Support has to review the account. */
  review: { lastDigits: '0002', upiPrefix: 'review' },
  /** The account is rejected. */
  rejected: { lastDigits: '0005', upiPrefix: 'rejected' },
  /** The UPI ID does not exist. Has no effect on bank accounts. */
  unknown: { lastDigits: '0404', upiPrefix: 'unknown' },
  /** Withdrawals are never sent to the bank, so they can always be cancelled. */
  waiting: { lastDigits: '0001', upiPrefix: 'waiting' },
  /** The bank never answers a withdrawal. */
  stuck: { lastDigits: '0006', upiPrefix: 'stuck' },
  /** The bank rejects every withdrawal. */
  failing: { lastDigits: '0003', upiPrefix: 'failing' },
};

type Scenario = keyof typeof SCENARIOS;

export const scenarioOf = (destination: string): Scenario | undefined =>
  (Object.keys(SCENARIOS) as Scenario[]).find(
    (scenario) =>
      destination.endsWith(SCENARIOS[scenario].lastDigits) || destination.startsWith(SCENARIOS[scenario].upiPrefix),
  );

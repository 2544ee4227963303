/** Decides what happens to an account or to money sent to it, by the end of its number or the start of its UPI ID. */
const PLANS = {
  review: { end: '0002', start: 'review' },
  rejected: { end: '0005', start: 'rejected' },
  failing: { end: '0003', start: 'failing' },
  stuck: { end: '0006', start: 'stuck' },
  waiting: { end: '0001', start: 'waiting' },
  unknown: { end: '0404', start: 'unknown' },
};

type TestPlan = keyof typeof PLANS;

export const planOf = (destination: string): TestPlan | undefined =>
  (Object.keys(PLANS) as TestPlan[]).find(
    (plan) => destination.endsWith(PLANS[plan].end) || destination.startsWith(PLANS[plan].start),
  );

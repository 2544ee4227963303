/*
 * Checks which tax notice is due for a given tax record, settings and times of earlier notices.
 * Each row of the table gives these and the expected stage, with undefined for no notice. The rows
 * state times as hours ago, which the test body turns into timestamps before a fixed present, so
 * the results don't depend on the real clock.
 */
import { type TaxStage, taxStage } from './taxStage';

const HOUR_MS = 3_600_000;
/**
 * Must lie further ahead than the largest "hours ago" in the table: 999 hours ago becomes hour 1,
 * which is still above 0, the value for "never".
 */
const NOW = 1_000 * HOUR_MS;

const on = { shouldShow: true };
/**
 * The interval counts days, so 1 puts the limit between the rows with 23 and 24 hours.
 */
const allOn = { interval: 1, pre: on, post: on, refund: on };
/** How many hours ago the last announcement ("pre") and the last report ("post" or "refund") were shown, if ever. */
type LastShown = { preHoursAgo?: number; postHoursAgo?: number };
/**
 * An amount of 0 without an isDeducted flag counts as not yet deducted.
 */
const notYetDeducted = { deductions: { tdsDeducted: 0 } };
const deducted = { deductions: { tdsDeducted: 30, nextYearStartBalance: 12_000 } };
/**
 * Has no deductions, so these rows show that a refund record is enough by itself.
 */
const refund = { refund: { refund: 50 } };

// The input types are taken from the signature of taxStage, so the type checker reports rows that
// no longer fit it.
test.each<[string, Parameters<typeof taxStage>[0], Parameters<typeof taxStage>[1], LastShown, TaxStage | undefined]>([
  ['without a tax record, no notice is shown', {}, allOn, {}, undefined],
  ['with all notices disabled, none is shown', notYetDeducted, {}, {}, undefined],
  ['tax that is still to be deducted is announced', notYetDeducted, allOn, {}, 'pre'],
  [
    'tax still to be deducted is announced if the amounts are strings',
    { deductions: { tdsDeducted: '0' } },
    allOn,
    {},
    'pre',
  ],
  ['the announcement is not repeated after 23 hours', notYetDeducted, allOn, { preHoursAgo: 23 }, undefined],
  ['the announcement is repeated after 24 hours', notYetDeducted, allOn, { preHoursAgo: 24 }, 'pre'],
  [
    'the announcement is never repeated without an interval',
    notYetDeducted,
    { pre: on },
    { preHoursAgo: 999 },
    undefined,
  ],
  ['deducted tax is reported', deducted, allOn, { preHoursAgo: 1 }, 'post'],
  [
    'deducted tax is reported if only its flag is set',
    { deductions: { isDeducted: true, nextYearStartBalance: 12 } },
    allOn,
    { preHoursAgo: 1 },
    'post',
  ],
  ['deducted tax is reported only once', deducted, allOn, { postHoursAgo: 999 }, undefined],
  [
    'deducted tax is not reported if nothing is left for the next year',
    { deductions: { tdsDeducted: 30 } },
    allOn,
    {},
    undefined,
  ],
  ['a refund is reported', refund, allOn, {}, 'refund'],
  [
    'with refund notices disabled, the tax to be deducted is announced',
    { ...notYetDeducted, ...refund },
    { interval: 1, pre: on },
    {},
    'pre',
  ],
])('%s', (_case, liability, settings, { preHoursAgo, postHoursAgo }, stage) => {
  // Omitted hours become 0, for never shown; 23 becomes hour 977 of the 1,000.
  const timeOf = (hoursAgo?: number) => (hoursAgo ? NOW - hoursAgo * HOUR_MS : 0);
  const lastShown = { noticeMs: timeOf(preHoursAgo), postNoticeMs: timeOf(postHoursAgo) };
  expect(taxStage(liability, settings, lastShown, NOW)).toBe(stage);
});

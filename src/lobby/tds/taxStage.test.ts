import { taxStage } from './taxStage';

const HOUR_MS = 3_600_000;
const NOW = 1_000 * HOUR_MS;

const on = { shouldShow: true };
const allOn = { interval: 1, pre: on, post: on, refund: on };
const due = { deductions: { tdsDeducted: 0 } };
const deducted = { deductions: { tdsDeducted: 30, nextYearStartBalance: 12_000 } };
const refund = { refund: { refund: 50 } };

test.each([
  ['without a tax record, no notice is shown', {}, allOn, [0, 0], undefined],
  ['with all notices disabled, none is shown', due, {}, [0, 0], undefined],
  ['tax that is still to be deducted is announced', due, allOn, [0, 0], 'pre'],
  [
    'tax still to be deducted is announced if the amounts are strings',
    { deductions: { tdsDeducted: '0' } },
    allOn,
    [0, 0],
    'pre',
  ],
  ['the announcement is not repeated after 23 hours', due, allOn, [23, 0], undefined],
  ['the announcement is repeated after 24 hours', due, allOn, [24, 0], 'pre'],
  ['the announcement is never repeated without an interval', due, { pre: on }, [999, 0], undefined],
  ['deducted tax is reported', deducted, allOn, [1, 0], 'post'],
  [
    'deducted tax is reported if only its flag is set',
    { deductions: { isDeducted: true, nextYearStartBalance: 12 } },
    allOn,
    [1, 0],
    'post',
  ],
  ['deducted tax is reported only once', deducted, allOn, [0, 999], undefined],
  [
    'deducted tax is not reported if nothing is left for the next year',
    { deductions: { tdsDeducted: 30 } },
    allOn,
    [0, 0],
    undefined,
  ],
  ['a refund is reported', refund, allOn, [0, 0], 'refund'],
  [
    'if refunds are not reported, the tax to be deducted is announced',
    { ...due, ...refund },
    { interval: 1, pre: on },
    [0, 0],
    'pre',
  ],
] as const)('%s', (_case, liability, settings, [noticeHours, postHours], stage) => {
  const at = (hoursAgo: number) => hoursAgo && NOW - hoursAgo * HOUR_MS;
  const shown = { noticeMs: at(noticeHours), postNoticeMs: at(postHours) };
  expect(taxStage(liability, settings, shown, NOW)).toBe(stage);
});

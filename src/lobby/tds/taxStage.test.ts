import { taxStage } from './taxStage';

const HOUR_MS = 3_600_000;
const NOW = 1_000 * HOUR_MS;

const on = { shouldShow: true };
const allOn = { interval: 1, pre: on, post: on, refund: on };
const due = { deductions: { tdsDeducted: 0 } };
const deducted = { deductions: { tdsDeducted: 30, nextYearStartBalance: 12_000 } };
const refund = { refund: { refund: 50 } };

test.each([
  ['nothing to tell', {}, allOn, [0, 0], undefined],
  ['all switches off', due, {}, [0, 0], undefined],
  ['to come', due, allOn, [0, 0], 'pre'],
  ['to come, and the amounts are texts', { deductions: { tdsDeducted: '0' } }, allOn, [0, 0], 'pre'],
  ['told 23 hours ago', due, allOn, [23, 0], undefined],
  ['told 24 hours ago', due, allOn, [24, 0], 'pre'],
  ['told once, without an interval', due, { pre: on }, [999, 0], undefined],
  ['deducted', deducted, allOn, [1, 0], 'post'],
  ['deducted, by its flag', { deductions: { isDeducted: true, nextYearStartBalance: 12 } }, allOn, [1, 0], 'post'],
  ['deducted, and told', deducted, allOn, [0, 999], undefined],
  ['nothing is left for the next year', { deductions: { tdsDeducted: 30 } }, allOn, [0, 0], undefined],
  ['a refund', refund, allOn, [0, 0], 'refund'],
  ['a refund that is not told, but what is to come', { ...due, ...refund }, { interval: 1, pre: on }, [0, 0], 'pre'],
] as const)('%s', (_case, liability, settings, [noticeHours, postHours], stage) => {
  const at = (hoursAgo: number) => hoursAgo && NOW - hoursAgo * HOUR_MS;
  const shown = { noticeMs: at(noticeHours), postNoticeMs: at(postHours) };
  expect(taxStage(liability, settings, shown, NOW)).toBe(stage);
});

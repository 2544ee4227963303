import { TOOL_TIPS } from '../../engine/TOOL_TIPS';
import { nextToast } from './nextToast';
import { TOAST } from './TOAST';
import { nextToolTip } from './toolTips';

const { FINAL_TURN, NO_MOVE_POSSIBLE } = TOAST;
const { AUTO_ROLL, EXTRA_TIME, LIVES_LEFT, TAP_PAWN, WAIT_FOR_TURN } = TOOL_TIPS;

test('a toast replaces the previous one, and clearing the previous one by name does not hide it', () => {
  expect(nextToast(FINAL_TURN, { type: NO_MOVE_POSSIBLE })).toBe(NO_MOVE_POSSIBLE);
  expect(nextToast(NO_MOVE_POSSIBLE, { type: TOAST.NONE, targetToast: FINAL_TURN })).toBe(NO_MOVE_POSSIBLE);
  expect(nextToast(FINAL_TURN, { type: TOAST.NONE, targetToast: FINAL_TURN })).toBe(TOAST.NONE);
  expect(nextToast(FINAL_TURN, {})).toBe(TOAST.NONE);
});

test('a tip replaces the previous one, and clearing the previous one by name does not hide it', () => {
  expect(nextToolTip(WAIT_FOR_TURN, { type: TAP_PAWN })).toBe(TAP_PAWN);
  expect(nextToolTip(TAP_PAWN, { type: TOOL_TIPS.NONE, targetTip: EXTRA_TIME })).toBe(TAP_PAWN);
  expect(nextToolTip(TAP_PAWN, { type: TOOL_TIPS.NONE })).toBe(TOOL_TIPS.NONE);
});

test('the auto-roll hint does not replace the tip that a life was lost', () => {
  expect(nextToolTip(LIVES_LEFT, { type: AUTO_ROLL })).toBe(LIVES_LEFT);
});

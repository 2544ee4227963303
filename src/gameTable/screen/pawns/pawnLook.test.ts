/*
 * Steps a `PawnLook` through the same order as a move on the board: a fresh look, the change of
 * counts when a pawn sets out or leaves, then the landing. Each step takes the look returned by
 * the one before, and the expectations show which fields wait for the landing.
 */
import { freshLook, isMadeSafe, lookAfterChange, lookAfterLanding, type PawnFacts } from './pawnLook';

/** Cell 3 is open, 9 a star cell, 1 a start cell. */
const alone: PawnFacts = {
  cell: 3,
  shareSelf: 1,
  shareOpp: 0,
  colourOrder: 1,
  isTopMost: true,
  isKilled: false,
};
const joinedByOwn = { ...alone, shareSelf: 2, isTopMost: false };
const joinedByOther = { ...alone, shareOpp: 1 };

test('a pawn makes room for another only when that one has landed', () => {
  const before = freshLook(alone);
  // `shareOpp` rises from 0 to 1, and only a fall to 0 restores the place at once, so the look
  // stays equal.
  const onItsWay = lookAfterChange(before, alone, joinedByOther);
  expect(onItsWay).toEqual(before);
  expect(lookAfterLanding(onItsWay, joinedByOther)).toMatchObject({
    place: { size: 0.65, left: -0.05 },
    hasLabel: true,
  });
});

test('of two pawns of a colour the last one shows the number, and the open cell has become safe', () => {
  const before = lookAfterChange(freshLook(alone), alone, joinedByOwn);
  expect(isMadeSafe(before, joinedByOwn)).toBe(true);
  expect(lookAfterLanding(before, joinedByOwn).isHidden).toBe(true);

  const arrival = { ...joinedByOwn, isTopMost: true };
  // A fresh look copies `shareSelf` into `lastCount`, so the arriving pawn starts at 2 and reports
  // nothing. The covered pawn still has 1.
  expect(isMadeSafe(freshLook(arrival), arrival)).toBe(false);
  expect(lookAfterLanding(freshLook(arrival), arrival)).toMatchObject({ count: 2, hasLabel: true, isHidden: false });
});

test('star cells are safe anyway, and start cells need no label', () => {
  const onStar = { ...joinedByOwn, cell: 9 };
  expect(isMadeSafe(freshLook({ ...alone, cell: 9 }), onStar)).toBe(false);
  expect(lookAfterLanding(freshLook(onStar), { ...alone, cell: 9 }).hasLabel).toBe(true);
  expect(lookAfterLanding(freshLook(alone), { ...joinedByOwn, cell: 1 })).toMatchObject({ count: 2, hasLabel: false });
});

test('when the others leave, size, number and label follow at once', () => {
  // This landing sets `isShrunk`, which the next change requires before it goes back to size 1.
  const shrunk = lookAfterLanding(freshLook(joinedByOther), joinedByOther);
  expect(lookAfterChange(shrunk, joinedByOther, alone)).toMatchObject({ place: { size: 1 }, hasLabel: false });

  const covered = lookAfterLanding(freshLook(joinedByOwn), joinedByOwn);
  const left = lookAfterChange(covered, joinedByOwn, alone);
  expect(left).toMatchObject({ count: 1, hasLabel: false, isHidden: false });
});

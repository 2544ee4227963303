import {
  appearanceAfterChange,
  appearanceAfterLanding,
  becameSafe,
  initialAppearance,
  type PawnInfo,
} from './pawnAppearance';

/** Cell 3 is an open cell, 9 a star cell and 1 a start cell. */
const alone: PawnInfo = {
  cell: 3,
  shareSelf: 1,
  shareOpp: 0,
  colourOrder: 1,
  isTopMost: true,
  isKilled: false,
};
const joinedByOwn = { ...alone, shareSelf: 2, isTopMost: false };
const joinedByOther = { ...alone, shareOpp: 1 };

test('a pawn makes room for another one only after that one has landed', () => {
  const before = initialAppearance(alone);
  const onItsWay = appearanceAfterChange(before, alone, joinedByOther);
  expect(onItsWay).toEqual(before);
  expect(appearanceAfterLanding(onItsWay, joinedByOther)).toMatchObject({
    place: { size: 0.65, left: -0.05 },
    hasLabel: true,
  });
});

test('of two pawns of one colour the last one shows the count, and the open cell has become safe', () => {
  const before = appearanceAfterChange(initialAppearance(alone), alone, joinedByOwn);
  expect(becameSafe(before, joinedByOwn)).toBe(true);
  expect(appearanceAfterLanding(before, joinedByOwn).isHidden).toBe(true);

  const arrival = { ...joinedByOwn, isTopMost: true };
  expect(becameSafe(initialAppearance(arrival), arrival)).toBe(false);
  expect(appearanceAfterLanding(initialAppearance(arrival), arrival)).toMatchObject({
    count: 2,
    hasLabel: true,
    isHidden: false,
  });
});

test('star cells are always safe, and start cells need no label', () => {
  const onStar = { ...joinedByOwn, cell: 9 };
  expect(becameSafe(initialAppearance({ ...alone, cell: 9 }), onStar)).toBe(false);
  expect(appearanceAfterLanding(initialAppearance(onStar), { ...alone, cell: 9 }).hasLabel).toBe(true);
  expect(appearanceAfterLanding(initialAppearance(alone), { ...joinedByOwn, cell: 1 })).toMatchObject({
    count: 2,
    hasLabel: false,
  });
});

test('when the others leave, size, count and label change immediately', () => {
  const shrunk = appearanceAfterLanding(initialAppearance(joinedByOther), joinedByOther);
  expect(appearanceAfterChange(shrunk, joinedByOther, alone)).toMatchObject({ place: { size: 1 }, hasLabel: false });

  const covered = appearanceAfterLanding(initialAppearance(joinedByOwn), joinedByOwn);
  const left = appearanceAfterChange(covered, joinedByOwn, alone);
  expect(left).toMatchObject({ count: 1, hasLabel: false, isHidden: false });
});

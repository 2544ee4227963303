/*
 * Replays the moves around one pawn by hand and checks how its drawing follows.
 * `initialAppearance` gives the starting state, `appearanceAfterChange` compares the records
 * before and after a count changes, and `appearanceAfterLanding` takes the record once the walk
 * has ended. These functions return new objects and keep no history, so the tests pass each result
 * on to the next call, in the order of the moves.
 */
import {
  appearanceAfterChange,
  appearanceAfterLanding,
  becameSafe,
  initialAppearance,
  type PawnInfo,
} from './pawnAppearance';

/**
 * The label checks need 3 to be in neither list of safe zones, 9 to be a star cell and 1 to be a
 * coloured start cell.
 */
const OPEN_CELL = 3;
const STAR_CELL = 9;
const START_CELL = 1;

/** The place of the first colour on a cell that it shares with others. */
const LOWER_LEFT = { size: 0.65, left: -0.05 };

const alone: PawnInfo = {
  cell: OPEN_CELL,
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
  const whileOtherWalks = appearanceAfterChange(before, alone, joinedByOther);
  expect(whileOtherWalks).toEqual(before);
  expect(appearanceAfterLanding(whileOtherWalks, joinedByOther)).toMatchObject({
    place: LOWER_LEFT,
    hasLabel: true,
  });
});

test('a cell counts as crowded from the landing of its second pawn until one of them leaves', () => {
  const whileOtherWalks = appearanceAfterChange(initialAppearance(alone), alone, joinedByOwn);
  expect(whileOtherWalks.isCrowded).toBe(false);
  const shared = appearanceAfterLanding(whileOtherWalks, joinedByOwn);
  expect(shared.isCrowded).toBe(true);
  // A change can only clear `isCrowded`: here the counts fall to 1 and 0. Setting it is left to a
  // landing or a fresh appearance.
  expect(appearanceAfterChange(shared, joinedByOwn, alone).isCrowded).toBe(false);
  // The pawn that walks to another crowded cell.
  expect(appearanceAfterChange(shared, joinedByOwn, { ...joinedByOwn, cell: STAR_CELL }).isCrowded).toBe(false);
  expect(initialAppearance(joinedByOwn).isCrowded).toBe(true);
});

test('when a pawn joins another one of its colour, it shows the count, and their open cell becomes safe', () => {
  // The pawn that was there first. The other one covers it.
  const before = appearanceAfterChange(initialAppearance(alone), alone, joinedByOwn);
  // The change left `lastCount` at 1, because 2 is neither below `count` (0) nor above 2. A
  // landing raises it to 2, so `becameSafe` must be asked first.
  expect(becameSafe(before, joinedByOwn)).toBe(true);
  expect(appearanceAfterLanding(before, joinedByOwn).isHidden).toBe(true);

  // The pawn that has joined it. Only the first one reports that the cell became safe.
  const arrival = { ...joinedByOwn, isTopMost: true };
  expect(becameSafe(initialAppearance(arrival), arrival)).toBe(false);
  expect(appearanceAfterLanding(initialAppearance(arrival), arrival)).toMatchObject({
    count: 2,
    hasLabel: true,
    isHidden: false,
  });
});

test('star cells are always labelled as safe, so they never become safe; start cells have no label', () => {
  const onStar = { ...joinedByOwn, cell: STAR_CELL };
  expect(becameSafe(initialAppearance({ ...alone, cell: STAR_CELL }), onStar)).toBe(false);
  expect(appearanceAfterLanding(initialAppearance(onStar), { ...alone, cell: STAR_CELL }).hasLabel).toBe(true);
  expect(appearanceAfterLanding(initialAppearance(alone), { ...joinedByOwn, cell: START_CELL })).toMatchObject({
    count: 2,
    hasLabel: false,
  });
});

test('when the other pawns leave the cell, size, count and label change immediately', () => {
  // The fresh appearance already has the corner place, but `isShrunk` is still false. Without this
  // landing, the departure below would not restore the full size.
  const shrunk = appearanceAfterLanding(initialAppearance(joinedByOther), joinedByOther);
  expect(appearanceAfterChange(shrunk, joinedByOther, alone)).toMatchObject({ place: { size: 1 }, hasLabel: false });

  const covered = appearanceAfterLanding(initialAppearance(joinedByOwn), joinedByOwn);
  // The landing stored a count of 2, so 1 is a drop that clears the label. Being on top again is
  // what ends `isHidden`.
  const aloneAgain = appearanceAfterChange(covered, joinedByOwn, alone);
  expect(aloneAgain).toMatchObject({ count: 1, hasLabel: false, isHidden: false });
});

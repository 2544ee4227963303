import { TAG_TYPE } from '@/src/core/enumerations';
import { battlePhase } from './battlePhase';
import { type TileCorner, tileCorner } from './tileCorner';

const tag = (name: string, type = TAG_TYPE.TOP_RIGHT) => ({ type, name, bgColor: '', textSize: 0, textColor: '' });
const battle = {
  entryValue: 10,
  freeBattlesRemaining: 0,
  freeBattleGlobalLimitExpired: false,
  isScheduled: false,
  tags: [tag('first'), tag('last'), tag('elsewhere', TAG_TYPE.CENTER_TOP)],
};
const usualState = { kind: 'battle', status: undefined, isSearching: false } as const;
const status = 'Player waiting';
const freeAndUsedUp = { entryValue: 0 };
const timedTable = { ...freeAndUsedUp, isScheduled: true };

// Each case: what the corner shows, changes to `battle` and to `usualState`, and the result.
test.each<[string, Partial<typeof battle>, Partial<Parameters<typeof tileCorner>[1]>, TileCorner]>([
  ['the last tag for this corner', {}, {}, { shows: 'tag', tag: tag('last') }],
  ['nothing if there is no tag for it', { tags: [tag('elsewhere', TAG_TYPE.CENTER_TOP)] }, {}, { shows: 'nothing' }],
  ['"no free battles" rather than a tag', freeAndUsedUp, {}, { shows: 'noFreeBattles' }],
  ['the opening hours rather than "no free battles"', timedTable, {}, { shows: 'hours' }],
  ['the status text rather than the opening hours', timedTable, { status }, { shows: 'status', status }],
  ['a gathering contest, whatever its status text', {}, { kind: 'pooling', status }, { shows: 'gathering' }],
  ['the search for an instant match', timedTable, { kind: 'instant', status, isSearching: true }, { shows: 'search' }],
  ['the status text of an instant match', timedTable, { kind: 'instant', status }, { shows: 'status', status }],
  ['the opening hours of an instant match', timedTable, { kind: 'instant' }, { shows: 'hours' }],
  ['nothing for an instant match that only has a tag', {}, { kind: 'instant' }, { shows: 'nothing' }],
])('the corner of a tile shows %s', (_, change, current, corner) => {
  expect(tileCorner({ ...battle, ...change }, { ...usualState, ...current })).toEqual(corner);
});

test.each([
  [99, 'upcoming'],
  [100, 'live'],
  [199, 'live'],
  [200, 'over'],
])('at %i, a table that is open from 100 to 200 is %s', (now, phase) => {
  expect(battlePhase({ isScheduled: true, startTime: '100', endTime: '200' }, now)).toBe(phase);
});

test('a timed table without an end time counts as over, so that the lobby hides it', () => {
  expect(battlePhase({ isScheduled: true, startTime: '100', endTime: '' }, 150)).toBe('over');
});

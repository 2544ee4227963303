import { battlePhase } from './battlePhase';
import { type TileCorner, tileCorner } from './tileCorner';

const tag = (name: string, type = 2) => ({ type, name, bgColor: '', textSize: 0, textColor: '' });
const battle = {
  entryValue: 10,
  freeBattlesRemaining: 0,
  freeBattleGlobalLimitExpired: false,
  isScheduled: false,
  tags: [tag('first'), tag('last'), tag('elsewhere', 1)],
};
const news = { kind: 'battle', status: undefined, isSearching: false } as const;
const status = 'Player waiting';
const free = { entryValue: 0 };
const timed = { ...free, isScheduled: true };

test.each<[string, Partial<typeof battle>, Partial<Parameters<typeof tileCorner>[1]>, TileCorner]>([
  ['the last tag of this corner', {}, {}, { shows: 'tag', tag: tag('last') }],
  ['no tag', { tags: [tag('elsewhere', 1)] }, {}, { shows: 'nothing' }],
  ['no free battles, before a tag', free, {}, { shows: 'noFreeBattles' }],
  ['hours, before that', timed, {}, { shows: 'hours' }],
  ['news, before all', timed, { status }, { shows: 'status', status }],
  ['a contest that gathers, whatever the news', {}, { kind: 'pooling', status }, { shows: 'gathering' }],
  ['the own search for an instant match', timed, { kind: 'instant', status, isSearching: true }, { shows: 'search' }],
  ['its news', timed, { kind: 'instant', status }, { shows: 'status', status }],
  ['its hours', timed, { kind: 'instant' }, { shows: 'hours' }],
  ['but not its tag', {}, { kind: 'instant' }, { shows: 'nothing' }],
])('a tile shows %s', (_, facts, current, corner) => {
  expect(tileCorner({ ...battle, ...facts }, { ...news, ...current })).toEqual(corner);
});

test.each([
  [99, 'ahead'],
  [100, 'live'],
  [199, 'live'],
  [200, 'over'],
])('a table that is open from 100 to 200 is at %i %s', (now, phase) => {
  expect(battlePhase({ isScheduled: true, startTime: '100', endTime: '200' }, now)).toBe(phase);
});

test('a timed table without an end is not shown', () => {
  expect(battlePhase({ isScheduled: true, startTime: '100', endTime: '' }, 150)).toBe('over');
});

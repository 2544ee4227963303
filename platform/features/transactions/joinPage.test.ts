import { joinPage, type PagedList } from './joinPage';

interface Entry {
  id: number | string;
}

const from = (newest: number) => Array.from({ length: 10 }, (_, at) => ({ id: newest - at }));
const idOf = ({ id }: Entry) => id;
const EMPTY: PagedList<Entry> = { list: [], next: 0, isEnd: false };

test('pages that were asked for together may come in any order, and twice', () => {
  const starts = [0, 20, 10, 20];
  const { list, next } = starts.reduce((known, start) => joinPage(known, from(100 - start), start, idOf), EMPTY);
  expect(list).toEqual([...from(100), ...from(80), ...from(90)]);
  expect(next).toBe(30);
});

test('a known entry is replaced where it stands, whichever page brings it', () => {
  const known = joinPage(joinPage(EMPTY, from(100), 0, idOf), from(90), 10, idOf);
  const paid = { id: 95, status: 'Success' };
  const newest = from(100).map((entry) => (entry.id === 95 ? paid : entry));
  expect(joinPage(known, newest, 0, idOf)).toEqual({ ...known, list: [...newest, ...from(90)] });
  expect(joinPage(known, [paid], 20, idOf).list).toEqual([...newest, ...from(90)]);
});

const without = (id: number, list: Entry[]) => list.filter((entry) => entry.id !== id);
test.each([
  ['three new ones', from(103), [...from(103), ...from(93), ...from(83).slice(0, 3)], 20],
  ['one less', without(99, [...from(100), { id: 90 }]), without(99, [...from(100), ...from(90)]), 10],
  ['new ones alone, and maybe more behind them', from(120), from(120), 10],
])('the newest page again, with %s', (_name, page, list, next) => {
  const known = joinPage(joinPage(EMPTY, from(100), 0, idOf), from(90), 10, idOf);
  expect(joinPage(known, page, 0, idOf)).toEqual({ list, next, isEnd: false });
});

test('what is no entry is left out, and does not end the list', () => {
  const page = [null as never, ...from(100).slice(1)];
  expect(joinPage(EMPTY, page, 0, idOf)).toEqual({ list: from(100).slice(1), next: 10, isEnd: false });
});

test('a history that was empty goes on once it has entries, whatever they are called', () => {
  const page = from(100).map(({ id }) => ({ id: `TXN${id}` }));
  const empty = joinPage(EMPTY, [], 0, idOf);
  const begun = joinPage(empty, page, 0, idOf);
  expect(begun).toEqual({ list: page, next: 10, isEnd: false });
  const older = from(90).map(({ id }) => ({ id: `TXN${id}` }));
  expect(joinPage(begun, older, 10, idOf).list).toEqual([...page, ...older]);
});

test.each([undefined, null, ''])('with %j for ids all entries are there, and none twice', (id) => {
  const nameless = Array.from({ length: 10 }, (_, at) => ({ id: id as never, amount: Math.min(at, 3) }));
  const known = joinPage(joinPage(EMPTY, nameless, 0, idOf), nameless, 10, idOf);
  expect(known.list).toEqual([...nameless, ...nameless]);
  expect(joinPage(known, nameless, 0, idOf)).toEqual(known);
  const won = { id: 1 };
  expect(joinPage(known, [won, ...nameless.slice(0, 9)], 0, idOf).list).toEqual([won, ...known.list]);
});

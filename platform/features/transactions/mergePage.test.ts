import { mergePage, type PagedList } from './mergePage';

interface Entry {
  id: number | string;
}

/** Returns a page of ten entries with descending ids: `pageFrom(100)` has 100 to 91. */
const pageFrom = (newestId: number) => Array.from({ length: 10 }, (_, index) => ({ id: newestId - index }));
const idOf = ({ id }: Entry) => id;
const EMPTY: PagedList<Entry> = { list: [], next: 0, isEnd: false };

test('pages requested at the same time may arrive in any order, and twice', () => {
  const starts = [0, 20, 10, 20];
  const { list, next } = starts.reduce((known, start) => mergePage(known, pageFrom(100 - start), start, idOf), EMPTY);
  expect(list).toEqual([...pageFrom(100), ...pageFrom(80), ...pageFrom(90)]);
  expect(next).toBe(30);
});

test('a known entry is replaced in its position, whichever page contains it', () => {
  const known = mergePage(mergePage(EMPTY, pageFrom(100), 0, idOf), pageFrom(90), 10, idOf);
  const paid = { id: 95, status: 'Success' };
  const newest = pageFrom(100).map((entry) => (entry.id === 95 ? paid : entry));
  expect(mergePage(known, newest, 0, idOf)).toEqual({ ...known, list: [...newest, ...pageFrom(90)] });
  expect(mergePage(known, [paid], 20, idOf).list).toEqual([...newest, ...pageFrom(90)]);
});

const without = (id: number, list: Entry[]) => list.filter((entry) => entry.id !== id);
test.each([
  ['three new entries', pageFrom(103), [...pageFrom(103), ...pageFrom(93), ...pageFrom(83).slice(0, 3)], 20],
  [
    'one entry removed',
    without(99, [...pageFrom(100), { id: 90 }]),
    without(99, [...pageFrom(100), ...pageFrom(90)]),
    10,
  ],
  ['only new entries, and perhaps more after them', pageFrom(120), pageFrom(120), 10],
])('loading the newest page again, with %s', (_name, page, list, next) => {
  const known = mergePage(mergePage(EMPTY, pageFrom(100), 0, idOf), pageFrom(90), 10, idOf);
  expect(mergePage(known, page, 0, idOf)).toEqual({ list, next, isEnd: false });
});

test('an invalid entry is left out, and does not end the list', () => {
  const page = [null as never, ...pageFrom(100).slice(1)];
  expect(mergePage(EMPTY, page, 0, idOf)).toEqual({ list: pageFrom(100).slice(1), next: 10, isEnd: false });
});

test('a history that was empty continues once it has entries, whatever their ids look like', () => {
  const page = pageFrom(100).map(({ id }) => ({ id: `TXN${id}` }));
  const empty = mergePage(EMPTY, [], 0, idOf);
  const filled = mergePage(empty, page, 0, idOf);
  expect(filled).toEqual({ list: page, next: 10, isEnd: false });
  const older = pageFrom(90).map(({ id }) => ({ id: `TXN${id}` }));
  expect(mergePage(filled, older, 10, idOf).list).toEqual([...page, ...older]);
});

test.each([undefined, null, ''])('with %j as their ids all entries are kept, and none is repeated', (id) => {
  // The last seven are equal.
  const withoutIds = Array.from({ length: 10 }, (_, index) => ({ id: id as never, amount: Math.min(index, 3) }));
  const known = mergePage(mergePage(EMPTY, withoutIds, 0, idOf), withoutIds, 10, idOf);
  expect(known.list).toEqual([...withoutIds, ...withoutIds]);
  expect(mergePage(known, withoutIds, 0, idOf)).toEqual(known);
  const newEntry = { id: 1 };
  expect(mergePage(known, [newEntry, ...withoutIds.slice(0, 9)], 0, idOf).list).toEqual([newEntry, ...known.list]);
});

import { joinPage } from './joinPage';

const from = (newest: number) => Array.from({ length: 10 }, (_, at) => newest - at);

test('pages that were asked for together may come in any order, and twice', () => {
  const starts = [0, 20, 10, 20];
  const { list, next } = starts.reduce((known, start) => joinPage(known, from(100 - start), start, (id) => id), {
    list: [] as number[],
    next: 0,
    isEnd: false,
  });
  expect(list).toEqual([...from(100), ...from(80), ...from(90)]);
  expect(next).toBe(30);
});

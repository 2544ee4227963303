import { joinPage } from './joinPage';

const from = (newest: number) => Array.from({ length: 10 }, (_, at) => newest - at);

test('pages that were asked for together may come in any order', () => {
  const pages = [from(100), from(80), from(90)];
  const { list } = pages.reduce((known, page) => joinPage(known, page, (id) => id), {
    list: [] as number[],
    next: 0,
    isEnd: false,
  });
  expect(list).toEqual(pages.flat());
});

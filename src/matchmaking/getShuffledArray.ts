/** Shuffles the list in place and returns it. */
export function getShuffledArray<Item>(list: Item[]): Item[] {
  for (let last = list.length - 1; last > 0; last--) {
    const other = Math.floor(Math.random() * (last + 1));
    [list[last], list[other]] = [list[other] as Item, list[last] as Item];
  }
  return list;
}

type Plain = Record<string, unknown>;

/** Includes inherited properties. */
function filterKeys(record: object, isKept: (name: string) => boolean): Plain {
  const kept: Plain = {};
  for (const name in record) if (isKept(name)) kept[name] = (record as Plain)[name];
  return kept;
}

export const JsUtils = {
  /** Splits the items into groups of `size`; the last one may be shorter. Only the mode "column" keeps falsy items. */
  zipArray<Item>(items: readonly Item[], size: number, mode = 'row'): Item[][] {
    const groups = Array.from({ length: Math.ceil(items.length / size) }, (_, group) =>
      items.slice(group * size, (group + 1) * size),
    );
    return mode === 'row' ? groups.map((group) => group.filter(Boolean)) : groups;
  },

  getRandomElement: <Item>(items: readonly Item[]): Item | undefined => items[Math.floor(Math.random() * items.length)],

  mergeArrays: <Item>(...lists: (Item | Item[])[]): Item[] => lists.flat(1) as Item[],

  /** Returns a text that identifies the list, such as "a_b_c", for use as a React key. */
  hashArrayById: <Item>(items: readonly Item[], key: (item: Item) => string): string => items.map(key).join('_'),

  removeKeys: (record: object, names: readonly string[]): Plain => filterKeys(record, (name) => !names.includes(name)),

  pickKeys: (record: object, names: readonly string[]): Plain => filterKeys(record, (name) => names.includes(name)),

  /** Maps each key to its item. If several items share a key, the last one is kept. */
  arrayToMapById: <Item, Key>(items: Iterable<Item>, key: (item: Item) => Key): Map<Key, Item> =>
    new Map([...items].map((item) => [key(item), item])),

  /** Returns a record of the items by a property's value. If several items share a value, the first one is kept. */
  groupArrayByUniqValue<Item>(items: readonly Item[], by: keyof Item | ((item: Item) => unknown)) {
    const readValue = typeof by === 'function' ? by : (item: Item) => item[by];
    // Later entries replace earlier ones, so the first item must come last.
    return Object.fromEntries([...items].reverse().map((item) => [String(readValue(item)), item])) as Record<
      string,
      Item
    >;
  },

  /** Returns the numbers from 0 to `length` - 1. */
  getArray: (length: number): number[] => Array.from({ length: Math.max(0, length) }, (_, index) => index),

  /** Turns nested records into paths: {a: {b: 1}} becomes {"a.b": 1}. */
  flattenObject: (record: object): Plain =>
    Object.fromEntries(
      Object.entries(record).flatMap(([name, value]) =>
        value !== null && typeof value === 'object'
          ? Object.entries(JsUtils.flattenObject(value)).map(([path, leaf]) => [`${name}.${path}`, leaf])
          : [[name, value]],
      ),
    ),
};

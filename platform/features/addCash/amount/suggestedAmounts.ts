/** The amounts that add cash suggests to players with the classic wallet. */

export const FIRST_TIME_USER_PACK_CONFIG = [50, 100, 500, 2000];
/** While the amount field is empty, the suggestions are those for this amount. */
export const FOR_LOBBY_DEFAULT_AMOUNT = 50;

/** How much the "+" button adds to an amount from `from` to just below `to`. */
export const AMOUNT_STEP_CONFIG: { range: [from: number, to: number]; value: number }[] = [
  { range: [0, 200], value: 10 },
  { range: [200, 900], value: 100 },
  { range: [900, 2000], value: 500 },
  { range: [2000, 10_000], value: 1000 },
  { range: [10_000, 100_000], value: 5000 },
];
const LARGEST_STEP = 5000;

const isIn = ([from, to]: [number, number], amount: number) => amount >= from && amount < to;

export const incrementFor = (amount: number) =>
  AMOUNT_STEP_CONFIG.find(({ range }) => isIn(range, amount))?.value ?? LARGEST_STEP;

/** How to continue the suggestions after an amount in `range`. The server configures these rows. */
interface PackAmountRange {
  range: [from: number, to: number];
  /** The second suggestion is the next multiple of this. */
  multiple: number | null;
  /** How much higher the third suggestion is than the second. */
  secondLastDelta: number | null;
  /** The last suggestion, or several. The second and the third must be lower. If null, only the amount is suggested. */
  lastValue: number | number[] | null;
}

/**
 * Returns the amounts to suggest, such as [250, 300, 500, 2000] for 250; undefined for an amount outside all ranges.
 */
export function getAllAmountFromConfig(amount: number, packAmountConfig: PackAmountRange[]): number[] | undefined {
  const found = amount ? packAmountConfig.find(({ range }) => isIn(range, amount)) : undefined;
  if (!found) return undefined;
  const { multiple, secondLastDelta, lastValue } = found;
  const last = lastValue === null ? [] : [lastValue].flat();
  const cap = last[0] ?? 0;
  const second = multiple ? (Math.floor(amount / multiple) + 1) * multiple : undefined;
  const third = second && secondLastDelta ? second + secondLastDelta : undefined;
  return [amount, ...[second, third].filter((value) => value !== undefined && value < cap), ...last] as number[];
}

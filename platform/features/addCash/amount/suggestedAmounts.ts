/** Amounts that the classic add cash suggests. */

export const FIRST_TIME_USER_PACK_CONFIG = [50, 100, 500, 2000];
/** The amount that an empty field's suggestions are based on. */
export const FOR_LOBBY_DEFAULT_AMOUNT = 50;

/** How much "+" adds to an amount in [from, to). */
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

/** How the suggestions continue from an amount in `range`. */
interface PackAmountRange {
  range: [from: number, to: number];
  multiple: number | null;
  secondLastDelta: number | null;
  lastValue: number | number[] | null;
}

/** Returns the amount itself, up to two steps above it, and the last values of its range. */
export function getAllAmountFromConfig(amount: number, packAmountConfig: PackAmountRange[]): number[] | undefined {
  const found = amount ? packAmountConfig.find(({ range }) => isIn(range, amount)) : undefined;
  if (!found) return undefined;
  const { multiple, secondLastDelta, lastValue } = found;
  const last = lastValue === null ? [] : [lastValue].flat();
  const cap = last[0] ?? 0;
  const next = multiple ? (Math.floor(amount / multiple) + 1) * multiple : undefined;
  const second = next && secondLastDelta ? next + secondLastDelta : undefined;
  return [amount, ...[next, second].filter((step) => step !== undefined && step < cap), ...last] as number[];
}

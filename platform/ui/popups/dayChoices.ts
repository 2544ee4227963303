// The days, months and years that `DateSheet` offers between its first and its last date.

/** `month` is 1 for January. */
export interface Day {
  year: number;
  month: number;
  day: number;
}

export const dayOf = (date: Date): Day => ({
  year: date.getFullYear(),
  month: date.getMonth() + 1,
  day: date.getDate(),
});

export const dateOf = ({ year, month, day }: Day): Date => new Date(year, month - 1, day);

const range = (first: number, last: number): number[] =>
  Array.from({ length: last - first + 1 }, (_, index) => first + index);

/** Returns the selectable years, months and days for the given year and month. */
export function choicesOf({ year, month }: Day, earliest: Day, latest: Day) {
  const isFirstYear = year === earliest.year;
  const isLastYear = year === latest.year;
  const daysInMonth = new Date(year, month, 0).getDate();
  return {
    year: range(earliest.year, latest.year),
    month: range(isFirstYear ? earliest.month : 1, isLastYear ? latest.month : 12),
    day: range(
      isFirstYear && month === earliest.month ? earliest.day : 1,
      isLastYear && month === latest.month ? latest.day : daysInMonth,
    ),
  };
}

const clampToChoices = (target: number, choices: number[]) =>
  Math.min(Math.max(target, choices[0] ?? target), choices.at(-1) ?? target);

/** Adjusts the year, then the month, then the day to what can be selected: 29 February may become 28 February. */
export function clampDay(target: Day, earliest: Day, latest: Day): Day {
  const year = clampToChoices(target.year, choicesOf(target, earliest, latest).year);
  const month = clampToChoices(target.month, choicesOf({ ...target, year }, earliest, latest).month);
  return { year, month, day: clampToChoices(target.day, choicesOf({ year, month, day: 1 }, earliest, latest).day) };
}

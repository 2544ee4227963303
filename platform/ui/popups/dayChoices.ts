/** `month` counts from 1. */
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

const upTo = (first: number, last: number): number[] =>
  Array.from({ length: last - first + 1 }, (_, index) => first + index);

/** What can be chosen beside the rest of the day. */
export function choicesOf({ year, month }: Day, earliest: Day, latest: Day) {
  const isFirstYear = year === earliest.year;
  const isLastYear = year === latest.year;
  const lastOfMonth = new Date(year, month, 0).getDate();
  return {
    year: upTo(earliest.year, latest.year),
    month: upTo(isFirstYear ? earliest.month : 1, isLastYear ? latest.month : 12),
    day: upTo(
      isFirstYear && month === earliest.month ? earliest.day : 1,
      isLastYear && month === latest.month ? latest.day : lastOfMonth,
    ),
  };
}

const nearest = (wanted: number, choices: number[]) =>
  Math.min(Math.max(wanted, choices[0] ?? wanted), choices.at(-1) ?? wanted);

/** The nearest day that exists and lies within the bounds: 29 February moves when the year changes. */
export function fittedDay(wanted: Day, earliest: Day, latest: Day): Day {
  const year = nearest(wanted.year, choicesOf(wanted, earliest, latest).year);
  const month = nearest(wanted.month, choicesOf({ ...wanted, year }, earliest, latest).month);
  return { year, month, day: nearest(wanted.day, choicesOf({ year, month, day: 1 }, earliest, latest).day) };
}

const SECONDS_IN = { DAY: 86_400, HOUR: 3_600, MINUTE: 60 } as const;

/** The units that a countdown shows, as letters: "HMS" for hours, minutes and seconds, "DH" for days and hours. */
export type CountDownType = string;

interface TimeLeft {
  days: number;
  hours: number;
  minutes: number;
  seconds: number;
}

/** Splits a time into whole units. Hours that the type doesn't have count as minutes: "MS" can have 90 minutes. */
export function getTimeLeft(secondsLeft: number, type: CountDownType): TimeLeft {
  let remaining = secondsLeft;
  /** Returns how many whole units are left, and subtracts them from the rest. */
  const takeUnits = (letter: string, secondsPerUnit: number) => {
    if (!type.includes(letter)) return 0;
    const count = Math.floor(remaining / secondsPerUnit);
    remaining %= secondsPerUnit;
    return count;
  };
  const days = takeUnits('D', SECONDS_IN.DAY);
  const hours = takeUnits('H', SECONDS_IN.HOUR);
  const minutes = takeUnits('M', SECONDS_IN.MINUTE);
  return { days, hours, minutes, seconds: type.includes('S') ? remaining : 0 };
}

/** Returns the units of a dynamic countdown: its own while days are left, then "HM", and in the last hour "MS". */
export function getDynamicType(secondsLeft: number, type: CountDownType): CountDownType {
  const { days, hours } = getTimeLeft(secondsLeft, type);
  if (days > 0) return type;
  return hours > 0 ? 'HM' : 'MS';
}

/** Returns the texts to show, such as "01:", "05:" and "09", or without a separator "05m" and "09s". */
export function countDownParts(secondsLeft: number, type: CountDownType, separator?: string): string[] {
  const { days, hours, minutes, seconds } = getTimeLeft(secondsLeft, type);
  const parts = [
    { letter: 'D', count: days },
    { letter: 'H', count: hours },
    { letter: 'M', count: minutes },
    { letter: 'S', count: seconds },
  ];
  return parts
    .filter(({ letter }) => type.includes(letter))
    .map(({ letter, count }) => {
      const suffix = separator === undefined ? letter.toLowerCase() : letter === 'S' ? '' : separator;
      return String(count).padStart(2, '0') + suffix;
    });
}

/** In seconds. */
const UNITS = { DAY: 86_400, HOUR: 3_600, MINUTE: 60 } as const;

/** The units that a countdown shows: any of the letters D, H, M and S. */
export type CountDownType = string;

interface TimeLeft {
  days: number;
  hours: number;
  minutes: number;
  seconds: number;
}

/** Splits the time into whole units. A missing unit is added to the next smaller one: "MS" can have 90 minutes. */
export function getTimeLeft(until: number, type: CountDownType): TimeLeft {
  let remaining = until;
  const takeUnits = (letter: string, unit: number) => {
    if (!type.includes(letter)) return 0;
    const count = Math.floor(remaining / unit);
    remaining %= unit;
    return count;
  };
  const days = takeUnits('D', UNITS.DAY);
  const hours = takeUnits('H', UNITS.HOUR);
  const minutes = takeUnits('M', UNITS.MINUTE);
  return { days, hours, minutes, seconds: type.includes('S') ? remaining : 0 };
}

/** A dynamic countdown shows its own units while days are left, then hours and minutes, then minutes and seconds. */
export function dynamicType(until: number, type: CountDownType): CountDownType {
  const { days, hours } = getTimeLeft(until, type);
  if (days > 0) return type;
  return hours > 0 ? 'HM' : 'MS';
}

/** Returns for example "01:", "05:" and "09", or "05m" and "09s" without a separator. */
export function countDownParts(until: number, type: CountDownType, separator?: string): string[] {
  const { days, hours, minutes, seconds } = getTimeLeft(until, type);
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

/** Whole seconds written by a pattern of "mm" and "ss". An hour and more is told in minutes: "62:05". */
export function formatTime(seconds: number, pattern?: string): string {
  if (!pattern) return String(seconds);
  const whole = Math.floor(seconds);
  return pattern
    .replace('mm', String(Math.floor(whole / 60)).padStart(2, '0'))
    .replace('ss', String(whole % 60).padStart(2, '0'));
}

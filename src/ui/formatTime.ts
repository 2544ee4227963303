/** Replaces "mm" and "ss" in the pattern by minutes and seconds. An hour counts as 60 minutes: "62:05". */
export function formatTime(seconds: number, pattern?: string): string {
  if (!pattern) return String(seconds);
  const wholeSeconds = Math.floor(seconds);
  return pattern
    .replace('mm', String(Math.floor(wholeSeconds / 60)).padStart(2, '0'))
    .replace('ss', String(wholeSeconds % 60).padStart(2, '0'));
}

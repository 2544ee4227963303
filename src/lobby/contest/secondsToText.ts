/** Formats the duration of a search: seconds below a minute, otherwise whole minutes, rounded up. */
export function secondsToText(seconds: number): string {
  if (seconds < 60) return `${seconds} seconds`;
  const minutes = Math.ceil(seconds / 60);
  return `${minutes} ${minutes === 1 ? 'minute' : 'minutes'}`;
}

/** A transfer tells of every few bytes; screens need no more than a hundred steps. */
export function wholePercents(tell?: (part: number) => void) {
  let last = -1;
  return (bytes: number, totalBytes: number) => {
    if (!(totalBytes > 0)) return;
    const percent = Math.min(100, Math.floor((bytes / totalBytes) * 100));
    if (percent === last) return;
    last = percent;
    tell?.(percent / 100);
  };
}

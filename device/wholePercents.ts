/** Passes on a download's progress, from 0 to 1, only at whole percents: screens need no more. */
export function wholePercents(onProgress?: (fraction: number) => void) {
  let lastPercent = -1;
  return (bytes: number, totalBytes: number) => {
    // The server did not send the size.
    if (!(totalBytes > 0)) return;
    const percent = Math.min(100, Math.floor((bytes / totalBytes) * 100));
    if (percent === lastPercent) return;
    lastPercent = percent;
    onProgress?.(percent / 100);
  };
}

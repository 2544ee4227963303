/**
 * Returns a function to be called with the progress of a download. It calls `onProgress`, with a number from 0 to 1,
 * only when another whole percent is reached: downloads report every few bytes, which would render screens too often.
 */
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

/** Reports progress at whole percents only: a transfer reports every few bytes, which no screen needs. */
export function wholePercents(onProgress?: (part: number) => void) {
  let last = -1;
  return (bytes: number, totalBytes: number) => {
    if (!(totalBytes > 0)) return;
    const percent = Math.min(100, Math.floor((bytes / totalBytes) * 100));
    if (percent === last) return;
    last = percent;
    onProgress?.(percent / 100);
  };
}

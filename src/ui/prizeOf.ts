/** "₹1,000 Cash" is 1000; what is no amount stays the text that it is. */
export function prizeOf(text: string): number | string {
  const digits = text.replace('₹', '').replace('Cash', '').replaceAll(',', '').trim();
  return digits && Number.isFinite(Number(digits)) ? Number(digits) : text;
}

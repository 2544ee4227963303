/** Returns 1000 for "₹1,000 Cash". A text without an amount is returned unchanged. */
export function parsePrize(text: string): number | string {
  const digits = text.replace('₹', '').replace('Cash', '').replaceAll(',', '').trim();
  return digits && Number.isFinite(Number(digits)) ? Number(digits) : text;
}

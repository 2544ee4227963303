/** Returns the amount in a prize that the server sent as text: 1000 for "₹1,000 Cash". Other texts stay unchanged. */
export function parsePrize(text: string): number | string {
  const digits = text.replace('₹', '').replace('Cash', '').replaceAll(',', '').trim();
  return digits && Number.isFinite(Number(digits)) ? Number(digits) : text;
}

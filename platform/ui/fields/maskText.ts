/** Formats the digits of a text with a mask, in which each 9 stands for one digit: "99/99", "9999 9999". */
export function maskText(text: string, mask: string): string {
  const digits = text.replace(/\D/g, '');
  let masked = '';
  let used = 0;
  for (const place of mask) {
    if (used === digits.length) break;
    masked += place === '9' ? digits[used++] : place;
  }
  return masked;
}

/** Formats the digits of a text with a mask, in which each 9 stands for one digit: "99/99", "9999 9999". */
export function maskText(text: string, mask: string): string {
  const digits = text.replace(/\D/g, '');
  let masked = '';
  let digitsUsed = 0;
  for (const symbol of mask) {
    if (digitsUsed === digits.length) break;
    masked += symbol === '9' ? digits[digitsUsed++] : symbol;
  }
  return masked;
}

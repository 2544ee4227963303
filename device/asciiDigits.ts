/** The digits of Arabic and Urdu, then those of the Indian scripts from Devanagari to Malayalam. */
const SCRIPT_DIGITS =
  /[\u0660-\u0669\u06f0-\u06f9\u0966-\u096f\u09e6-\u09ef\u0a66-\u0a6f\u0ae6-\u0aef\u0b66-\u0b6f\u0be6-\u0bef\u0c66-\u0c6f\u0ce6-\u0cef\u0d66-\u0d6f]/g;

/** Converts the digits of Indian scripts to 0 to 9, the only ones that the servers and our checks accept. */
export const toAsciiDigits = (text: string): string => text.replace(SCRIPT_DIGITS, toAsciiDigit);

/**
 * The last four bits of a digit's character code are its value in the Arabic script, and its value + 6 in the others.
 */
function toAsciiDigit(digit: string): string {
  const isArabicScript = digit < '\u0900';
  return String((digit.charCodeAt(0) & 15) - (isArabicScript ? 0 : 6));
}

import { insertedText } from '@/platform/ui/fields/fitText';

export const OTP_CHAR_LENGTH = 4;

/** Returns what the field accepts of a text: only digits. Typing into a complete code starts a new one. */
export function codeFrom(text: string, previous = ''): string {
  const digits = text.replace(/[^0-9]/g, '');
  const isRetyped = previous.length === OTP_CHAR_LENGTH && digits.length > OTP_CHAR_LENGTH;
  const entered = (isRetyped && insertedText(previous, digits)) || digits;
  return entered.slice(0, OTP_CHAR_LENGTH);
}

/** Returns the code in an SMS: four digits on their own, or else the first four in a row. */
export function codeInMessage(message: string): string | undefined {
  const alone = message.match(/(?:^|[^0-9])([0-9]{4})(?![0-9])/);
  return alone?.[1] ?? message.match(/[0-9]{4}/)?.[0];
}

import { insertedText } from '@/platform/ui/fields/fitText';

export const OTP_CHAR_LENGTH = 4;

/** Returns the digits that the field accepts. What is typed or pasted into a complete code (`previous`) replaces it. */
export function acceptedCode(text: string, previous = ''): string {
  const digits = text.replace(/[^0-9]/g, '');
  const wasComplete = previous.length === OTP_CHAR_LENGTH;
  const inserted = wasComplete && digits.length > OTP_CHAR_LENGTH ? insertedText(previous, digits) : undefined;
  return (inserted ?? digits).slice(0, OTP_CHAR_LENGTH);
}

/** Returns the code in an SMS: four digits on their own, or else the first four in a row. */
export function codeInMessage(message: string): string | undefined {
  const fourDigitsAlone = message.match(/(?:^|[^0-9])([0-9]{4})(?![0-9])/);
  return fourDigitsAlone?.[1] ?? message.match(/[0-9]{4}/)?.[0];
}

import { COLORS } from './COLORS';
import { KYC_METHOD_STATUS } from './kycSteps';

export const NAME_REGEX = /^[A-Za-z .]*$/;
export const ACCOUNT_NUMBER_REGEX = /^[0-9]*$/;
export const IFSC_LENGTH = 11;
const MINOR_AGE = 18;

const twoDigits = (value: number) => String(value).padStart(2, '0');

/** Whether the player is too young, in completed years by the device's calendar. False without a date. */
export function isMinorAge(birthday?: Date): boolean {
  if (!birthday) return false;
  const today = new Date();
  const isBeforeBirthday =
    today.getMonth() < birthday.getMonth() ||
    (today.getMonth() === birthday.getMonth() && today.getDate() < birthday.getDate());
  return today.getFullYear() - birthday.getFullYear() - (isBeforeBirthday ? 1 : 0) < MINOR_AGE;
}

/** Formats as 05/03/2001. */
export const formatDate = (date: Date): string =>
  `${twoDigits(date.getDate())}/${twoDigits(date.getMonth() + 1)}/${date.getFullYear()}`;

/** Formats as 2001-03-05, like the servers. */
export const formatYearMonthDate = (date: Date): string =>
  `${date.getFullYear()}-${twoDigits(date.getMonth() + 1)}-${twoDigits(date.getDate())}`;

/** Parses a date of the servers, such as 2001-03-05. Returns undefined if there is no such day. */
export function parseServerDate(text = ''): Date | undefined {
  const [year, month, day] = text.split('-').map(Number);
  // Parsing the string itself would give midnight UTC, which is the day before in western time zones.
  const date = new Date(year ?? 0, (month ?? 0) - 1, day);
  return formatYearMonthDate(date) === text ? date : undefined;
}

export const isIfscValid = (text: string): boolean => /^[A-Z]{4}0[A-Z0-9]{6}$/.test(text);

export const isTimeoutReached = (startedAt: number, durationMs: number): boolean =>
  Date.now() - startedAt >= durationMs;

/** Returns the colours of the notice below a document, by its `KYC_METHOD_STATUS`. */
export function getInfoColors(status?: number | null) {
  if (status === KYC_METHOD_STATUS.MANUAL_REVIEW) {
    return { color: COLORS.buttercup, backgroundColor: COLORS.buttercup10 };
  }
  if (status === KYC_METHOD_STATUS.REJECTED) {
    return { color: COLORS.bittersweet, backgroundColor: COLORS.bittersweet10 };
  }
  return { color: COLORS.white, backgroundColor: COLORS.white10 };
}

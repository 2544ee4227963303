import { textsOf } from '@/platform/i18n/languagesJson';

const text = textsOf('updateProfile');

/** Returns what is wrong with a display name, or "" if it is valid. */
export function nameError(name: string): string {
  if (name.length < 3) return text('minCharRestriction');
  if (name.length > 10) return text('maxCharRestriction');
  return /^[A-Za-z0-9_.-]*$/.test(name) ? '' : text('allowedCharRestriction');
}

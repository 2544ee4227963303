import { textsOf } from '@/platform/i18n/languagesJson';

const text = textsOf('updateProfile');

/** What is wrong with a display name; "" when it can be taken. */
export function nameRefusal(name: string): string {
  if (name.length < 3) return text('minCharRestriction');
  if (name.length > 10) return text('maxCharRestriction');
  return /^[A-Za-z0-9_.-]*$/.test(name) ? '' : text('allowedCharRestriction');
}

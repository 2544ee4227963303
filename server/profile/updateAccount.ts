import type { Account } from '../accounts/accounts';

const EMAIL = /^[^\s@]+@[^\s@]+\.[^\s@]{2,}$/;
const MAX_EMAIL_LENGTH = 254;
const LANGUAGE = /^[a-z]{2,20}$/;
const NAME = /^[\p{L}\p{M} .'-]{1,40}$/u;

/** The fields that a request may contain. Each check returns what is wrong with the value. */
const CHECKS = {
  mobile: (value: string) => (/^\d{10}$/.test(value) ? undefined : 'Enter a valid mobile number'),
  displayName: (value: string) =>
    /^[\w.-]{3,10}$/.test(value) ? undefined : 'Choose a name of 3 to 10 letters and digits',
  fName: (value: string) => (NAME.test(value) ? undefined : 'Enter a valid first name'),
  lName: (value: string) => (NAME.test(value) ? undefined : 'Enter a valid last name'),
  email: (value: string) =>
    value.length <= MAX_EMAIL_LENGTH && EMAIL.test(value) ? undefined : 'Enter a valid e-mail address',
  language: (value: string) => (LANGUAGE.test(value) ? undefined : 'Choose a language from the list'),
};

type Change = Partial<Record<keyof typeof CHECKS, string>>;

/** The app's numbers for what has changed: the email address, or no contact details. */
const CONTACT_CHANGE = { none: 0, email: 2 };

/** Changes the fields that `change` contains, or none if one of the values is refused. */
export function updateAccount(account: Account, change: Change): { refusal: string } | { contactChange: number } {
  for (const [field, check] of Object.entries(CHECKS)) {
    const value: unknown = change[field as keyof Change];
    // Only strings are valid: the checks convert an array with one name to text, and would accept it.
    const refusal = value === undefined ? undefined : check(typeof value === 'string' ? value : '');
    if (refusal) return { refusal };
  }
  const { mobile = account.mobile, email = account.email } = change;
  const isNewEmail = email !== account.email;
  // Players sign in with their number, so a new one must be verified first. The app has no call for that.
  if (mobile !== account.mobile) return { refusal: 'A new mobile number has to be confirmed with a code first' };
  Object.assign(account, {
    email,
    isEmailVerified: account.isEmailVerified && !isNewEmail,
    displayName: change.displayName ?? account.displayName,
    firstName: change.fName ?? account.firstName,
    lastName: change.lName ?? account.lastName,
    language: change.language ?? account.language,
  });
  return { contactChange: isNewEmail ? CONTACT_CHANGE.email : CONTACT_CHANGE.none };
}

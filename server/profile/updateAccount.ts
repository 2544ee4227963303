import type { Account } from '../accounts/accounts';

const MAIL = /^[^\s@]+@[^\s@]+\.[^\s@]{2,}$/;
const MAX_EMAIL_LENGTH = 254;
const LANGUAGE = /^[a-z]{2,20}$/;
const NAME = /^[\p{L}\p{M} .'-]{1,40}$/u;

/** The fields that a user may change. Each check returns what is wrong with the value. */
const CHECKS = {
  mobile: (value: string) => (/^\d{10}$/.test(value) ? undefined : 'Enter a valid mobile number'),
  displayName: (value: string) =>
    /^[\w.-]{3,10}$/.test(value) ? undefined : 'Choose a name of 3 to 10 letters and digits',
  fName: (value: string) => (NAME.test(value) ? undefined : 'Enter a valid first name'),
  lName: (value: string) => (NAME.test(value) ? undefined : 'Enter a valid last name'),
  email: (value: string) =>
    value.length <= MAX_EMAIL_LENGTH && MAIL.test(value) ? undefined : 'Enter a valid e-mail address',
  language: (value: string) => (LANGUAGE.test(value) ? undefined : 'Choose a language from the list'),
};

type Change = Partial<Record<keyof typeof CHECKS, string>>;

/** 2 if the email address has changed, else 0. */
type ContactChange = 0 | 2;

export function updateAccount(account: Account, change: Change): { refused: string } | { changed: ContactChange } {
  for (const [field, check] of Object.entries(CHECKS)) {
    const value: unknown = change[field as keyof Change];
    // An array with one name would pass the check like a string, but break every table that shows it.
    const wrong = value === undefined ? undefined : check(typeof value === 'string' ? value : '');
    if (wrong) return { refused: wrong };
  }
  const { mobile = account.mobile, email = account.email } = change;
  const isNewMail = email !== account.email;
  // No call sends the code that would prove the new number, and anyone who holds a number can sign in with it.
  if (mobile !== account.mobile) return { refused: 'A new mobile number has to be confirmed with a code first' };
  Object.assign(account, {
    email,
    isEmailVerified: account.isEmailVerified && !isNewMail,
    displayName: change.displayName ?? account.displayName,
    firstName: change.fName ?? account.firstName,
    lastName: change.lName ?? account.lastName,
    language: change.language ?? account.language,
  });
  return { changed: isNewMail ? 2 : 0 };
}

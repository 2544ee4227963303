import type { Account } from '../accounts/accounts';

const MAIL = /^[^\s@]+@[^\s@]+\.[^\s@]{2,}$/;
const LONGEST_MAIL = 254;
const LANGUAGE = /^[a-z]{2,20}$/;
const NAME = /^[\p{L}\p{M} .'-]{1,40}$/u;

/** What a user may change; each check answers with what is wrong. */
const CHECKS = {
  mobile: (value: string) => (/^\d{10}$/.test(value) ? undefined : 'Enter a valid mobile number'),
  displayName: (value: string) =>
    /^[\w.-]{3,10}$/.test(value) ? undefined : 'Choose a name of 3 to 10 letters and digits',
  fName: (value: string) => (NAME.test(value) ? undefined : 'Enter a valid first name'),
  lName: (value: string) => (NAME.test(value) ? undefined : 'Enter a valid last name'),
  email: (value: string) =>
    value.length <= LONGEST_MAIL && MAIL.test(value) ? undefined : 'Enter a valid e-mail address',
  language: (value: string) => (LANGUAGE.test(value) ? undefined : 'Choose a language from the list'),
};

type Change = Partial<Record<keyof typeof CHECKS, string>>;

/** 2: the mail address has changed, 0: it has not. */
type ContactChange = 0 | 2;

export function updateAccount(account: Account, change: Change): { refused: string } | { changed: ContactChange } {
  for (const [field, check] of Object.entries(CHECKS)) {
    const value: unknown = change[field as keyof Change];
    // A list of one name reads like the name, and breaks every table at which it is shown.
    const wrong = value === undefined ? undefined : check(typeof value === 'string' ? value : '');
    if (wrong) return { refused: wrong };
  }
  const { mobile = account.mobile, email = account.email } = change;
  const isNewMail = email !== account.email;
  // No call brings the code that would prove it, and whoever holds a number can sign in with it.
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

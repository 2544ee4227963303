/** The fields of an application for the affiliate programme, and the rules for their values. */

const FORM_FIELDS = {
  affliateEntityName: '',
  email: '',
  referralPromoCode: '',
  panHolderName: '',
  pan: '',
  currentAccountNumber: '',
  currentFullNameInBank: '',
  currentIfsc: '',
  currentGstin: '',
  whatsappLink: '',
  telegramLink: '',
  telegramFollowerCount: '',
  youtubeLink: '',
  facebookLink: '',
  otherSocialMediaAccountsLink: '',
};
export type TextField = keyof typeof FORM_FIELDS;
/** A field is missing until it has been edited. */
export type FormFields = Partial<Record<TextField, string>> & { panHolderDobEpoch?: number };

const MIN_LENGTH = 4;

export const validateSpecialChar = (value: string) => /^[A-Za-z\d\s]*$/.test(value);

/** Groups of letters and digits, separated by single dots or dashes. A single regex for it can take minutes. */
const isName = (text: string) => text.split(/[.-]/).every((run) => /^\w+$/.test(run));

export function validateEmail(value: string): boolean {
  const [name = '', host = '', ...more] = value.split('@');
  const [first = '', ...endings] = host.split('.');
  const last = endings.at(-1) ?? '';
  return !more.length && isName(name) && isName([first, ...endings].join('.')) && /^\w{2,6}$/.test(last);
}

export const validatePan = (value: string) => /^[A-Z]{5}\d{4}[A-Z]$/.test(value);

/** Scheme and host are case-insensitive. The path may be anything without spaces. */
export function validateUrl(value: string): boolean {
  const [address = '', path] = value.replace(/^https?:\/\//i, '').split(/\/(.*)/s);
  const [host = '', port, ...more] = address.split(':');
  const labels = host.split('.');
  const isHost = labels.length > 1 && labels.every((label) => label.split('-').every((run) => /^[a-z\d]+$/i.test(run)));
  const hasPort = port === undefined || /^\d{1,5}$/.test(port);
  return !more.length && isHost && hasPort && /^[a-z]{2,5}$/i.test(labels.at(-1) ?? '') && !/\s/.test(path ?? '');
}

/** Why a value is invalid. Empty values have no problem. */
type Problem = 'special' | 'short' | 'invalid';
type Check = (value: string) => Problem | undefined;

const isLongEnough: Check = (value) => (value.length < MIN_LENGTH ? 'short' : undefined);
const isPlain: Check = (value) => (validateSpecialChar(value) ? isLongEnough(value) : 'special');
const passes =
  (accepts: (value: string) => boolean): Check =>
  (value) =>
    accepts(value) ? undefined : 'invalid';
/** The code is used in links, and the sign-in accepts no spaces in it. */
const isCode = passes((value) => /^[A-Za-z\d]{4,15}$/.test(value));
const isLink = passes(validateUrl);

const CHECKS: Partial<Record<TextField, Check>> = {
  affliateEntityName: isPlain,
  email: passes(validateEmail),
  referralPromoCode: isCode,
  panHolderName: isPlain,
  pan: passes(validatePan),
  currentAccountNumber: isLongEnough,
  currentFullNameInBank: isPlain,
  currentIfsc: isLongEnough,
  currentGstin: isLongEnough,
  whatsappLink: isLink,
  telegramLink: isLink,
  youtubeLink: isLink,
  facebookLink: isLink,
  otherSocialMediaAccountsLink: isLink,
};

export const problemOf = (fields: FormFields, key: TextField): Problem | undefined => {
  const value = fields[key];
  return value ? CHECKS[key]?.(value) : undefined;
};

const isValid = (fields: FormFields) => (key: TextField) => Boolean(fields[key]) && !problemOf(fields, key);
const LINKS = ['whatsappLink', 'telegramLink', 'youtubeLink', 'facebookLink', 'otherSocialMediaAccountsLink'] as const;

/** Returns whether each step is complete. Invalid bank details show an error, but don't block the step. */
export function stepCompletion(fields: FormFields, { hasPanImage, isAccepted }: Record<string, boolean>) {
  const profile = (['affliateEntityName', 'email', 'referralPromoCode'] as const).every(isValid(fields));
  const isPanValid =
    (['panHolderName', 'pan'] as const).every(isValid(fields)) && fields.panHolderDobEpoch !== undefined;
  const kyc = isPanValid && Boolean(hasPanImage) && !problemOf(fields, 'currentGstin');
  const social = Boolean(isAccepted) && LINKS.every((key) => !problemOf(fields, key));
  return [profile, kyc, social] as const;
}

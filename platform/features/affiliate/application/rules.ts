/** What an application may hold. */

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
/** A field is there once it was touched. */
export type FormFields = Partial<Record<TextField, string>> & { panHolderDobEpoch?: number };

const SHORTEST = 4;

export const validateSpecialChar = (value: string) => /^[A-Za-z\d\s]*$/.test(value);

/** Runs of letters and digits, with single dots or dashes between them. Piece by piece: one pattern takes minutes. */
const isName = (text: string) => text.split(/[.-]/).every((run) => /^\w+$/.test(run));

export function validateEmail(value: string): boolean {
  const [name = '', host = '', ...more] = value.split('@');
  const [first = '', ...endings] = host.split('.');
  const last = endings.at(-1) ?? '';
  return !more.length && isName(name) && isName([first, ...endings].join('.')) && /^\w{2,6}$/.test(last);
}

export const validatePan = (value: string) => /^[A-Z]{5}\d{4}[A-Z]$/.test(value);

/** Scheme and host in any case; what follows is as its owner has written it. */
export function validateUrl(value: string): boolean {
  const [address = '', path] = value.replace(/^https?:\/\//i, '').split(/\/(.*)/s);
  const [host = '', port, ...more] = address.split(':');
  const labels = host.split('.');
  const isHost = labels.length > 1 && labels.every((label) => label.split('-').every((run) => /^[a-z\d]+$/i.test(run)));
  const hasPort = port === undefined || /^\d{1,5}$/.test(port);
  return !more.length && isHost && hasPort && /^[a-z]{2,5}$/i.test(labels.at(-1) ?? '') && !/\s/.test(path ?? '');
}

/** Why a value cannot stay as it is; an empty one says nothing wrong. */
type Problem = 'special' | 'short' | 'invalid';
type Check = (value: string) => Problem | undefined;

const isLongEnough: Check = (value) => (value.length < SHORTEST ? 'short' : undefined);
const isPlain: Check = (value) => (validateSpecialChar(value) ? isLongEnough(value) : 'special');
const passes =
  (isRight: (value: string) => boolean): Check =>
  (value) =>
    isRight(value) ? undefined : 'invalid';
/** It travels in links, and the sign-in knows no blanks. */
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

const isRight = (fields: FormFields) => (key: TextField) => Boolean(fields[key]) && !problemOf(fields, key);
const LINKS = ['whatsappLink', 'telegramLink', 'youtubeLink', 'facebookLink', 'otherSocialMediaAccountsLink'] as const;

/** Whether each step is complete. Wrong bank details are told, but hold nothing back. */
export function completeSteps(fields: FormFields, { hasPanImage, isAccepted }: Record<string, boolean>) {
  const profile = (['affliateEntityName', 'email', 'referralPromoCode'] as const).every(isRight(fields));
  const isPanRight =
    (['panHolderName', 'pan'] as const).every(isRight(fields)) && fields.panHolderDobEpoch !== undefined;
  const kyc = isPanRight && Boolean(hasPanImage) && !problemOf(fields, 'currentGstin');
  const social = Boolean(isAccepted) && LINKS.every((key) => !problemOf(fields, key));
  return [profile, kyc, social] as const;
}

/** The fields of an application for the affiliate programme, and the rules for their values. */

/** Named as the server expects them. */
export type TextFieldName =
  | 'affliateEntityName'
  | 'email'
  | 'referralPromoCode'
  | 'panHolderName'
  | 'pan'
  | 'currentAccountNumber'
  | 'currentFullNameInBank'
  | 'currentIfsc'
  | 'currentGstin'
  | 'whatsappLink'
  | 'telegramLink'
  | 'telegramFollowerCount'
  | 'youtubeLink'
  | 'facebookLink'
  | 'otherSocialMediaAccountsLink';
/** What the applicant has entered. A field is missing until it has been edited. */
export type FormFields = Partial<Record<TextFieldName, string>> & { panHolderDobEpoch?: number };

const MIN_LENGTH = 4;

export const validateSpecialChar = (value: string) => /^[A-Za-z\d\s]*$/.test(value);

/** Words with single dots or dashes between them. A single regex for this could take minutes. */
const isDottedName = (text: string) => text.split(/[.-]/).every((run) => /^\w+$/.test(run));

export function validateEmail(value: string): boolean {
  const [name = '', host = '', ...more] = value.split('@');
  const [first = '', ...endings] = host.split('.');
  const last = endings.at(-1) ?? '';
  return !more.length && isDottedName(name) && isDottedName([first, ...endings].join('.')) && /^\w{2,6}$/.test(last);
}

export const validatePan = (value: string) => /^[A-Z]{5}\d{4}[A-Z]$/.test(value);

/** Scheme and host are case-insensitive. After the first slash behind the host, anything may follow, even a link. */
export function validateUrl(value: string): boolean {
  const [address = ''] = value.replace(/^https?:\/\//i, '').split('/');
  const [host = '', port, ...more] = address.split(':');
  const labels = host.split('.');
  const isHost = labels.length > 1 && labels.every((label) => label.split('-').every((run) => /^[a-z\d]+$/i.test(run)));
  const hasPort = port === undefined || /^\d{1,5}$/.test(port);
  return !more.length && isHost && hasPort && /^[a-z]{2,5}$/i.test(labels.at(-1) ?? '');
}

/** Why a value is invalid. */
type Problem = 'specialCharacter' | 'short' | 'invalid';
type Check = (value: string) => Problem | undefined;

const checkLength: Check = (value) => (value.length < MIN_LENGTH ? 'short' : undefined);
const checkPlainText: Check = (value) => (validateSpecialChar(value) ? checkLength(value) : 'specialCharacter');
const checkWith =
  (accepts: (value: string) => boolean): Check =>
  (value) =>
    accepts(value) ? undefined : 'invalid';
/** The code is used in links, and the sign-in accepts no spaces in it. */
const checkCode = checkWith((value) => /^[A-Za-z\d]{4,15}$/.test(value));
/** The field "Any other" may contain several links, so it keeps spaces. Spaces alone count as empty. */
const checkLink = checkWith((value) => value.trim() === '' || validateUrl(value.trim()));

const CHECKS: Partial<Record<TextFieldName, Check>> = {
  affliateEntityName: checkPlainText,
  email: checkWith(validateEmail),
  referralPromoCode: checkCode,
  panHolderName: checkPlainText,
  pan: checkWith(validatePan),
  currentAccountNumber: checkLength,
  currentFullNameInBank: checkPlainText,
  currentIfsc: checkLength,
  currentGstin: checkLength,
  whatsappLink: checkLink,
  telegramLink: checkLink,
  youtubeLink: checkLink,
  facebookLink: checkLink,
  otherSocialMediaAccountsLink: checkLink,
};

/** Returns what is wrong with a field's value. An empty field has no problem, even if it is required. */
export const problemOf = (fields: FormFields, key: TextFieldName): Problem | undefined => {
  const value = fields[key];
  return value ? CHECKS[key]?.(value) : undefined;
};

const isFilledIn = (fields: FormFields) => (key: TextFieldName) => Boolean(fields[key]) && !problemOf(fields, key);
const LINKS = ['whatsappLink', 'telegramLink', 'youtubeLink', 'facebookLink', 'otherSocialMediaAccountsLink'] as const;

interface OtherInput {
  hasPanImage: boolean;
  hasAcceptedTerms: boolean;
}

/** Whether each step is complete. An invalid bank account shows an error, but doesn't block its step. */
export function stepCompletion(fields: FormFields, { hasPanImage, hasAcceptedTerms }: OtherInput) {
  const profile = (['affliateEntityName', 'email', 'referralPromoCode'] as const).every(isFilledIn(fields));
  const isPanValid =
    (['panHolderName', 'pan'] as const).every(isFilledIn(fields)) && fields.panHolderDobEpoch !== undefined;
  const kyc = isPanValid && hasPanImage && !problemOf(fields, 'currentGstin');
  const social = hasAcceptedTerms && LINKS.every((key) => !problemOf(fields, key));
  return [profile, kyc, social] as const;
}

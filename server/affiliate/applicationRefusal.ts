/**
 * Turns an untyped request body into an application and decides whether it can be accepted.
 * `parseApplication` keeps only the fields listed here plus the date of birth, and
 * `applicationRefusal` then returns the message for the first rule that fails, or undefined.
 * Neither stores anything, and what depends on other data comes in through `Context`.
 */
const TEXT_FIELDS = [
  'affliateEntityName',
  'email',
  'referralPromoCode',
  'panHolderName',
  'pan',
  'currentAccountNumber',
  'currentFullNameInBank',
  'currentIfsc',
  'currentGstin',
  'whatsappLink',
  'telegramLink',
  'telegramFollowerCount',
  'youtubeLink',
  'facebookLink',
  'otherSocialMediaAccountsLink',
  'panImageUrl',
  'chequeOrBankStatementCopyUrl',
] as const;
/**
 * Longer texts are cut to this length, not refused.
 */
const MAX_TEXT_LENGTH = 300;

type Application = Partial<Record<(typeof TEXT_FIELDS)[number], string>> & { panHolderDobEpoch?: number };

/** Returns the form's fields that have the right type, and drops everything else in the request. */
export function parseApplication(sent: unknown): Application {
  const body = (sent ?? {}) as Record<string, unknown>;
  // Values that aren't strings must go before `String(value)` runs below, or a missing field would
  // become the text "undefined".
  const texts = TEXT_FIELDS.map((field) => [field, body[field]] as const).filter(
    ([, value]) => typeof value === 'string',
  );
  const dateOfBirth = body.panHolderDobEpoch;
  // Spreading false adds nothing, so a date such as 12.5 or "0" is left out and later refused as
  // missing.
  return {
    ...Object.fromEntries(texts.map(([field, value]) => [field, String(value).slice(0, MAX_TEXT_LENGTH)])),
    ...(typeof dateOfBirth === 'number' && Number.isSafeInteger(dateOfBirth) && { panHolderDobEpoch: dateOfBirth }),
  };
}

interface Context {
  now: number;
  isCodeFree: (code: string) => boolean;
  isOwnDocument: (url: string) => boolean;
}

/** Returns why the application to become an affiliate is refused, as a message for the player. */
export function applicationRefusal(application: Application, { now, isCodeFree, isOwnDocument }: Context) {
  // With empty defaults, a missing required field fails the same check as a wrong one.
  const { affliateEntityName = '', email = '', panHolderName = '', pan = '', panImageUrl = '' } = application;
  const { referralPromoCode = '', panHolderDobEpoch, chequeOrBankStatementCopyUrl: bankDocument } = application;
  if (affliateEntityName.trim().length < 4) return 'Please enter your full name.';
  if (!/^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(email)) return 'Please enter a valid email address.';
  if (!/^[A-Z\d]{4,15}$/.test(referralPromoCode)) return 'A referral code has 4 to 15 letters and digits.';
  if (!isCodeFree(referralPromoCode)) return 'This referral code is taken. Please choose another one.';
  if (panHolderName.trim().length < 4) return 'Please enter the name on your PAN card.';
  if (!/^[A-Z]{5}\d{4}[A-Z]$/.test(pan)) return 'Please enter a valid PAN.';
  if (panHolderDobEpoch === undefined || panHolderDobEpoch > now) return 'Please enter your date of birth.';
  if (!isOwnDocument(panImageUrl)) return 'Please upload a picture of your PAN card.';
  // The bank document is optional, but if there is one, it must be the user's own.
  if (bankDocument && !isOwnDocument(bankDocument)) return 'Please upload your bank document again.';
  return undefined;
}

const TEXTS = [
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
const LONGEST_TEXT = 300;

type Application = Partial<Record<(typeof TEXTS)[number], string>> & { panHolderDobEpoch?: number };

/** What counts of what was sent; fields of other kinds are left out. */
export function applicationIn(sent: unknown): Application {
  const given = (sent ?? {}) as Record<string, unknown>;
  const texts = TEXTS.map((field) => [field, given[field]] as const).filter(([, value]) => typeof value === 'string');
  const born = given.panHolderDobEpoch;
  return {
    ...Object.fromEntries(texts.map(([field, value]) => [field, String(value).slice(0, LONGEST_TEXT)])),
    ...(typeof born === 'number' && Number.isSafeInteger(born) && { panHolderDobEpoch: born }),
  };
}

interface Facts {
  now: number;
  isCodeFree: (code: string) => boolean;
  isOwnDocument: (address: string) => boolean;
}

/** Why the application cannot be taken, in words for the player. */
export function applicationRefusal(application: Application, { now, isCodeFree, isOwnDocument }: Facts) {
  const { affliateEntityName = '', email = '', panHolderName = '', pan = '', panImageUrl = '' } = application;
  const { referralPromoCode = '', panHolderDobEpoch, chequeOrBankStatementCopyUrl: bankPaper } = application;
  if (affliateEntityName.trim().length < 4) return 'Please enter your full name.';
  if (!/^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(email)) return 'Please enter a valid email address.';
  if (!/^[A-Z\d]{4,15}$/.test(referralPromoCode)) return 'A referral code has 4 to 15 letters and digits.';
  if (!isCodeFree(referralPromoCode)) return 'This referral code is taken. Please choose another one.';
  if (panHolderName.trim().length < 4) return 'Please enter the name on your PAN card.';
  if (!/^[A-Z]{5}\d{4}[A-Z]$/.test(pan)) return 'Please enter a valid PAN.';
  if (panHolderDobEpoch === undefined || panHolderDobEpoch > now) return 'Please enter your date of birth.';
  if (!isOwnDocument(panImageUrl)) return 'Please upload a picture of your PAN card.';
  if (bankPaper && !isOwnDocument(bankPaper)) return 'Please upload your bank document again.';
  return undefined;
}

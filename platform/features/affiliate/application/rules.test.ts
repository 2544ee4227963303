import { problemOf, stepCompletion, type TextFieldName, validateEmail, validateUrl } from './rules';

test.each<[TextFieldName, string, string | undefined]>([
  ['affliateEntityName', 'Ash', 'short'],
  ['affliateEntityName', 'Asha-Rao', 'specialCharacter'],
  ['affliateEntityName', 'Asha Rao', undefined],
  ['referralPromoCode', 'ASHA 25', 'invalid'],
  ['referralPromoCode', 'ASHA25', undefined],
  // One letter too many.
  ['pan', 'XABCDE1234F', 'invalid'],
  ['pan', 'ABCDE1234F', undefined],
  ['currentGstin', '12', 'short'],
  ['currentGstin', '', undefined],
  ['otherSocialMediaAccountsLink', 'x.in/asha ', undefined],
  ['otherSocialMediaAccountsLink', ' ', undefined],
])('in the field %s, the problem of %j is: %s', (field, value, problem) =>
  expect(problemOf({ [field]: value }, field)).toBe(problem),
);

test('validates e-mail addresses as a whole, without slow backtracking', () => {
  const valid = ['asha.rao-1@mail.co.in', 'a_b@x-y.org'];
  const invalid = ['asha', 'asha@mail', '.asha@mail.in', 'asha..rao@mail.in', 'a@b@mail.in', 'asha@mail.toolongg', ''];
  expect([...valid, ...invalid].filter(validateEmail)).toEqual(valid);
  const startedAt = Date.now();
  expect(validateEmail('a'.repeat(50_000))).toBe(false);
  expect(Date.now() - startedAt).toBeLessThan(200);
});

test('accepts web addresses, also with the capitals that invitations to groups contain, and nothing else', () => {
  const valid = [
    'https://t.me/Join/AbC',
    'HTTPS://Chat.WhatsApp.com/XyZ?a=B',
    'www.mail.in:8080',
    'x-y.in',
    'https://x.in/asha https://y.in/asha',
  ];
  const invalid = [
    'mail',
    'https://mail.i',
    'mail.toolong',
    'mail.in:123456',
    'ftp://mail.in',
    'java script.in',
    '-x.in',
  ];
  expect([...valid, ...invalid].filter(validateUrl)).toEqual(valid);
});

test('a step is complete when everything it requires is valid', () => {
  const profile = { affliateEntityName: 'Asha Rao', email: 'a@mail.in', referralPromoCode: 'ASHA25' };
  // The birth date 0 is valid: 1 January 1970.
  const kyc = { panHolderName: 'Asha Rao', pan: 'ABCDE1234F', panHolderDobEpoch: 0, currentAccountNumber: '123' };
  // The results are for the steps profile, KYC and social media.
  expect(stepCompletion(profile, { hasPanImage: true, hasAcceptedTerms: false })).toEqual([true, false, false]);
  expect(stepCompletion(kyc, { hasPanImage: false, hasAcceptedTerms: true })).toEqual([false, false, true]);
  expect(stepCompletion(kyc, { hasPanImage: true, hasAcceptedTerms: true })).toEqual([false, true, true]);
  const [, , isSocialComplete] = stepCompletion(
    { youtubeLink: 'not a link' },
    { hasPanImage: true, hasAcceptedTerms: true },
  );
  expect(isSocialComplete).toBe(false);
});

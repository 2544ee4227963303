import { completeSteps, problemOf, type TextField, validateEmail, validateUrl } from './rules';

test.each<[TextField, string, string | undefined]>([
  ['affliateEntityName', 'Ash', 'short'],
  ['affliateEntityName', 'Asha-Rao', 'special'],
  ['affliateEntityName', 'Asha Rao', undefined],
  ['referralPromoCode', 'ASHA 25', 'invalid'],
  ['referralPromoCode', 'ASHA25', undefined],
  ['pan', 'XABCDE1234F', 'invalid'],
  ['pan', 'ABCDE1234F', undefined],
  ['currentGstin', '12', 'short'],
  ['currentGstin', '', undefined],
])('%s %j: %s', (field, value, problem) => expect(problemOf({ [field]: value }, field)).toBe(problem));

test('addresses are checked as a whole, and at once', () => {
  const right = ['asha.rao-1@mail.co.in', 'a_b@x-y.org'];
  const wrong = ['asha', 'asha@mail', '.asha@mail.in', 'asha..rao@mail.in', 'a@b@mail.in', 'asha@mail.toolongg', ''];
  expect([...right, ...wrong].filter(validateEmail)).toEqual(right);
  const startedAt = Date.now();
  expect(validateEmail('a'.repeat(50_000))).toBe(false);
  expect(Date.now() - startedAt).toBeLessThan(200);
});

test('links keep the letters of an invitation', () => {
  const right = ['https://t.me/Join/AbC', 'HTTPS://Chat.WhatsApp.com/XyZ?a=B', 'www.mail.in:8080', 'x-y.in'];
  const wrong = [
    'mail',
    'https://mail.i',
    'mail.toolong',
    'mail.in:123456',
    'ftp://mail.in',
    'java script.in',
    '-x.in',
  ];
  expect([...right, ...wrong].filter(validateUrl)).toEqual(right);
});

test('a step is complete with all that it needs', () => {
  const fields = { affliateEntityName: 'Asha Rao', email: 'a@mail.in', referralPromoCode: 'ASHA25' };
  // Born on the first day of 1970.
  const pan = { panHolderName: 'Asha Rao', pan: 'ABCDE1234F', panHolderDobEpoch: 0, currentAccountNumber: '123' };
  expect(completeSteps(fields, { hasPanImage: true, isAccepted: false })).toEqual([true, false, false]);
  expect(completeSteps(pan, { hasPanImage: false, isAccepted: true })).toEqual([false, false, true]);
  expect(completeSteps(pan, { hasPanImage: true, isAccepted: true })).toEqual([false, true, true]);
  expect(completeSteps({ youtubeLink: 'mail' }, { hasPanImage: true, isAccepted: true })[2]).toBe(false);
});

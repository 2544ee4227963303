import { formFrom, isPanFormDataValid, isReadInPart, panFormState, toConfirm } from './panForm';

const READ = formFrom({ name: 'Asha Rao', documentNumber: 'ashpr0001k', dob: '1990-01-31' });

test.each([
  ['as read', {}, undefined, { canSubmit: true, isMinor: false }],
  ['a blank name', { name: ' ' }, undefined, { canSubmit: false }],
  ['a number that is none', { documentNumber: 'ASHP' }, undefined, { canSubmit: false, isNumberWrong: true }],
  ['a child', { dob: `${new Date().getFullYear() - 12}-01-31` }, undefined, { canSubmit: false, isMinor: true }],
  ['no date', { dob: '' }, undefined, { canSubmit: false, isMinor: false }],
  ['read as a minor’s', {}, 4407, { canSubmit: false, isMinor: true }],
  ['read as a minor’s and corrected', { dob: '1991-01-31' }, 4407, { canSubmit: true, isMinor: false }],
])('%s', (_what, changes, reasonCode, expected) => {
  expect(panFormState({ ...READ, ...changes }, READ, reasonCode)).toMatchObject(expected);
});

test.each([
  ['whole, by its word', READ, true, false],
  ['in part, by its word', READ, false, true],
  ['whole, without a word', READ, undefined, false],
  ['in part, without a word', formFrom({ name: 'Asha Rao' }), undefined, true],
])('a card that the service has read %s', (_how, read, extractSuccess, expected) => {
  expect(isReadInPart(read, extractSuccess)).toBe(expected);
});

test('what differs from the card is confirmed', () => {
  expect(toConfirm({ ...READ, name: 'Asha' }, READ)).toEqual([]);
  expect(toConfirm({ ...READ, dob: '1991-01-31', documentNumber: 'ASHPR0002K' }, READ)).toEqual(['PAN', 'DOB']);
});

test.each([
  ['abcde1234F', true],
  ['ABCDE12345', false],
  ['ABCDE1234FG', false],
])('PAN %s', (text, expected) => expect(isPanFormDataValid(text)).toBe(expected));

import { changesToConfirm, formFrom, isPanFormDataValid, isPartlyRead, panFormState } from './panForm';

const READ = formFrom({ name: 'Asha Rao', documentNumber: 'ashpr0001k', dob: '1990-01-31' });

test.each([
  ['unchanged', {}, undefined, { canSubmit: true, isMinor: false }],
  ['a blank name', { name: ' ' }, undefined, { canSubmit: false }],
  ['an invalid number', { documentNumber: 'ASHP' }, undefined, { canSubmit: false, isNumberWrong: true }],
  [
    'the date of birth of a minor',
    { dob: `${new Date().getFullYear() - 12}-01-31` },
    undefined,
    { canSubmit: false, isMinor: true },
  ],
  ['no date of birth', { dob: '' }, undefined, { canSubmit: false, isMinor: false }],
  ['a card read as a minor’s', {}, 4407, { canSubmit: false, isMinor: true }],
  ['a card read as a minor’s, with a corrected date', { dob: '1991-01-31' }, 4407, { canSubmit: true, isMinor: false }],
])('checks the PAN form: %s', (_what, changes, reasonCode, expected) => {
  expect(panFormState({ ...READ, ...changes }, READ, reasonCode)).toMatchObject(expected);
});

test.each([
  ['completely, as the service says', READ, true, false],
  ['in part, as the service says', READ, false, true],
  ['completely, even if the service does not say so', READ, undefined, false],
  ['in part, even if the service does not say so', formFrom({ name: 'Asha Rao' }), undefined, true],
])('recognises a card that was read %s', (_how, read, extractSuccess, expected) => {
  expect(isPartlyRead(read, extractSuccess)).toBe(expected);
});

test('the player confirms changes to the PAN and the date of birth, but not to the name', () => {
  expect(changesToConfirm({ ...READ, name: 'Asha' }, READ)).toEqual([]);
  expect(changesToConfirm({ ...READ, dob: '1991-01-31', documentNumber: 'ASHPR0002K' }, READ)).toEqual(['PAN', 'DOB']);
});

test.each([
  ['abcde1234F', true],
  ['ABCDE12345', false],
  ['ABCDE1234FG', false],
])('validates the PAN %s', (text, expected) => expect(isPanFormDataValid(text)).toBe(expected));

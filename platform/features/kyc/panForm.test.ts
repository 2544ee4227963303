import { REASON_CODE } from '@/platform/core/identity/kycSteps';
import {
  changesToConfirm,
  formFrom,
  isNameEditAllowed,
  isPanFormDataValid,
  isPartlyRead,
  panFormState,
} from './panForm';

const FROM_CARD = formFrom({ name: 'Asha Rao', documentNumber: 'ashpr0001k', dob: '1990-01-31' });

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
  ['a card read as a minor’s', {}, REASON_CODE.MINOR_DOB, { canSubmit: false, isMinor: true }],
  [
    'a card read as a minor’s, with a corrected date',
    { dob: '1991-01-31' },
    REASON_CODE.MINOR_DOB,
    { canSubmit: true, isMinor: false },
  ],
])('checks the PAN form: %s', (_case, changes, reasonCode, expected) => {
  expect(panFormState({ ...FROM_CARD, ...changes }, FROM_CARD, reasonCode)).toMatchObject(expected);
});

test.each([
  ['completely, as the server says', FROM_CARD, true, false],
  ['in part, as the server says', FROM_CARD, false, true],
  ['completely, even if the server does not say so', FROM_CARD, undefined, false],
  ['in part, even if the server does not say so', formFrom({ name: 'Asha Rao' }), undefined, true],
])('recognises a card that was read %s', (_case, fromCard, extractSuccess, expected) => {
  expect(isPartlyRead(fromCard, extractSuccess)).toBe(expected);
});

test('the player confirms changes to the PAN and the date of birth, but not to the name', () => {
  expect(changesToConfirm({ ...FROM_CARD, name: 'Asha' }, FROM_CARD)).toEqual([]);
  expect(changesToConfirm({ ...FROM_CARD, dob: '1991-01-31', documentNumber: 'ASHPR0002K' }, FROM_CARD)).toEqual([
    'PAN',
    'DOB',
  ]);
});

test.each([
  ['abcde1234F', true],
  ['ABCDE12345', false],
  ['ABCDE1234FG', false],
])('validates the PAN %s', (text, expected) => expect(isPanFormDataValid(text)).toBe(expected));

test.each([
  ['Asha Ra', 'Asha Rao', true],
  ['Asha Ra', 'Asha Ra0', false],
  // These names were misread, or contain an apostrophe.
  ['A5HA RA0', 'ASHA RA0', true],
  ['A5HA RA0', 'AHA RA0', true],
  ["JON D'SOUZA", "JOHN D'SOUZA", true],
  ["JON D'SOUZA", "JO4N D'SOUZA", false],
])('the name %s may be changed to %s: %s', (name, text, expected) =>
  expect(isNameEditAllowed(text, name)).toBe(expected),
);

import { checkRequest, dobProblem, type Entry, isComplete } from './checkEntry';

const entry = (changes: Partial<Entry>): Entry => ({ type: 4, number: '', dob: '', hasConsented: true, ...changes });
const licence = (changes: Partial<Entry>) => entry({ type: 6, number: 'DL0019956789012', ...changes });

test.each([
  ['17/12/2008', ''],
  ['18/12/2008', 'Users below 18'],
  ['31/12/2030', 'Users below 18'],
  ['32/01/1990', 'valid date'],
  ['15/13/1990', 'valid date'],
  ['30/02/1990', 'valid date'],
  ['00/01/1990', 'valid date'],
  ['17/12/200', ''],
])('a date of birth %s', (dob, problem) => {
  expect(dobProblem(dob, new Date(2026, 11, 17))).toEqual(problem && expect.stringContaining(problem));
});

test.each([
  ['an Aadhaar number of 11 digits', entry({ number: '1234 5678 901' }), false],
  ['a whole one', entry({ number: '1234 5678 9012' }), true],
  ['without consent', entry({ number: '1234 5678 9012', hasConsented: false }), false],
  ['a voter ID', entry({ type: 5, number: 'a' }), true],
  ['a licence without a date', licence({}), false],
  ['with one', licence({ dob: '05/09/1990' }), true],
  ['of a minor', licence({ dob: '05/09/2020' }), false],
  ['with signs in its number', licence({ number: 'DL-14', dob: '05/09/1990' }), false],
])('%s', (_, given, expected) => {
  expect(isComplete(given)).toBe(expected);
});

test('numbers and dates are sent as the server writes them', () => {
  expect(checkRequest(entry({ number: '1234 5678 9012', dob: '05/09/1990' }))).toEqual({
    documentType: 4,
    consent: true,
    documentNumber: '123456789012',
    dob: '',
  });
  expect(checkRequest(licence({ dob: '05/09/1990' })).dob).toBe('1990-09-05');
});

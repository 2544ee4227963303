import { checkRequest, dobProblem, type Entry, isComplete } from './checkEntry';
import { DOCUMENT_TYPE } from './documents';

const { AADHAR, VOTER_ID, DRIVING_LICENSE } = DOCUMENT_TYPE;
const entry = (changes: Partial<Entry>): Entry => ({
  type: AADHAR,
  number: '',
  dob: '',
  hasConsented: true,
  ...changes,
});
const licence = (changes: Partial<Entry>) => entry({ type: DRIVING_LICENSE, number: 'DL0019956789012', ...changes });

const DECEMBER_17_2026 = new Date(2026, 11, 17);

test.each([
  ['17/12/2008', ''],
  ['18/12/2008', 'Users below 18'],
  ['31/12/2030', 'Users below 18'],
  ['32/01/1990', 'valid date'],
  ['15/13/1990', 'valid date'],
  ['30/02/1990', 'valid date'],
  ['00/01/1990', 'valid date'],
  ['17/12/200', ''],
])('on 17 December 2026, the error for the date of birth %s is "%s"', (dob, problem) => {
  expect(dobProblem(dob, DECEMBER_17_2026)).toEqual(problem && expect.stringContaining(problem));
});

test.each([
  ['rejects an Aadhaar number of 11 digits', entry({ number: '1234 5678 901' }), false],
  ['accepts a complete Aadhaar number', entry({ number: '1234 5678 9012' }), true],
  ['rejects an entry without consent', entry({ number: '1234 5678 9012', hasConsented: false }), false],
  ['accepts a voter ID number of any length', entry({ type: VOTER_ID, number: 'a' }), true],
  ['rejects a driving licence without a date of birth', licence({}), false],
  ['accepts a driving licence with a date of birth', licence({ dob: '05/09/1990' }), true],
  ['rejects the driving licence of a minor', licence({ dob: '05/09/2020' }), false],
  ['rejects a driving licence number with punctuation', licence({ number: 'DL-14', dob: '05/09/1990' }), false],
])('%s', (_, input, expected) => {
  expect(isComplete(input)).toBe(expected);
});

test("numbers and dates are sent in the server's format", () => {
  expect(checkRequest(entry({ number: '1234 5678 9012', dob: '05/09/1990' }))).toEqual({
    documentType: AADHAR,
    consent: true,
    documentNumber: '123456789012',
    // Only sent with a driving licence.
    dob: '',
  });
  expect(checkRequest(licence({ dob: '05/09/1990' })).dob).toBe('1990-09-05');
});

import type { DocumentRecord } from './calls';
import type { StatusParams } from './routes';
import { type StatusView, statusView } from './statusView';

const AADHAR = { name: 'Asha Rao', dob: '31/01/1990', state: 'Karnataka', aadharNumber: '9012' };
const VOTER = { name: 'Asha Rao', voterId: 'ABC1234567', selectedState: 'Karnataka', fromVoterScreen: true };
const READ = { ...VOTER, extractedState: 'Kerala' };
const aadhar = { fromAadharScreen: true };

test.each<[string, StatusParams, DocumentRecord, Partial<StatusView> & { name?: string }]>([
  ['a verified Aadhaar', aadhar, { ...AADHAR, status: 4 }, { card: 'aadhar', footer: 'continue', isRedirecting: true }],
  ['a remark from the server', aadhar, { ...AADHAR, status: 4, remark: 'Well done' }, { heading: 'Well done' }],
  [
    'a document in review',
    aadhar,
    { ...AADHAR, status: 2 },
    { footer: 'okay', isRedirecting: false, heading: 'Verification in progress...' },
  ],
  [
    'a holder who is too young',
    aadhar,
    { ...AADHAR, status: 5, reasonCode: 475 },
    { footer: 'retry', hasSupportText: true, card: 'aadhar' },
  ],
  [
    'an unknown rejection reason',
    aadhar,
    { ...AADHAR, status: 5, reasonCode: 9, displayMessage: 'No.' },
    { heading: 'No.', subHeading: undefined, footer: 'retry' },
  ],
  ['a missing field', aadhar, { ...AADHAR, dob: '', status: 4 }, { card: 'unreadable', footer: 'continue' }],
  ['no verdict', aadhar, {}, { card: 'unreadable', footer: 'retry', heading: 'Something went wrong, try again.' }],
  ['refused consent', { ...aadhar, hasUserDenied: true }, {}, { card: 'unreadable', footer: 'retry' }],
  [
    'an unavailable consent page',
    { ...aadhar, isServerError: true },
    {},
    { heading: expect.stringContaining('could not connect'), footer: 'retry' },
  ],
  ['a verified voter ID', VOTER, { status: 4 }, { card: 'voter', heading: 'Great! Your Voter ID is verified.' }],
  ['a card from another state', { ...READ, isStateMisMatch: true }, {}, { card: 'voter', footer: 'acceptState' }],
  ['a card from a banned state', { ...READ, isBannedState: true }, {}, { card: 'voter', footer: 'retry' }],
])('the status screen for %s', (_, params, record, expected) => {
  expect(statusView(params, record)).toMatchObject(expected);
});

test('a reward replaces the countdown, but only once the document is verified', () => {
  expect(statusView(aadhar, { ...AADHAR, status: 4 }, true)).toMatchObject({ footer: 'claim', isRedirecting: false });
  expect(statusView(aadhar, { ...AADHAR, status: 2 }, true).footer).toBe('okay');
});

test('the card shows what was read and marks the wrong field', () => {
  expect(statusView({ ...READ, isStateMisMatch: true }).document).toMatchObject({
    state: 'Kerala',
    isStateMisMatch: true,
    lottieType: 'semiError',
  });
  expect(statusView({ ...READ, isBannedState: true }).document.cardStatus).toEqual({ isStateIssue: true });
  expect(statusView(aadhar, { ...AADHAR, status: 5, reasonCode: 475 }).document.cardStatus).toEqual({
    isDateIssue: true,
  });
});

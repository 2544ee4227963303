/*
 * Checks the status screen's display for each kind of outcome, without rendering anything. The
 * constants are building blocks: a case combines route parameters, which tell where the player
 * came from and what is already known, with the server's record. `statusView` turns the two into a
 * card, a heading and a footer.
 */
import { VERIFICATION_STATUS } from '@/platform/core/identity/addressStatus';
import type { DocumentRecord } from './calls';
import type { StatusParams } from './routes';
import { type StatusView, statusView } from './statusView';

const { VERIFIED, MANUAL_REVIEW, REJECTED } = VERIFICATION_STATUS;
/**
 * The code needs an entry in `ADDRESS_STATUS_DATA`, because that is where the mark on the date
 * comes from.
 */
const TOO_YOUNG = { status: REJECTED, reasonCode: 475 };
/**
 * Must have no entry in `ADDRESS_STATUS_DATA`. Spreading the missing entry then adds no heading,
 * and the server's `displayMessage` is used.
 */
const UNKNOWN_REASON_CODE = 9;

const AADHAR = { name: 'Asha Rao', dob: '31/01/1990', state: 'Karnataka', aadharNumber: '9012' };
const VOTER = { name: 'Asha Rao', voterId: 'ABC1234567', selectedState: 'Karnataka', fromVoterScreen: true };
/** The player selected Karnataka, but the card names Kerala. */
const VOTER_OF_OTHER_STATE = { ...VOTER, extractedState: 'Kerala' };
/**
 * Without this flag, even a complete Aadhaar record would be pictured as unreadable.
 */
const FROM_AADHAR = { fromAadharScreen: true };
const HAS_REWARD = true;

// Card and footer are decided separately: without a date of birth a verified Aadhaar is
// "unreadable", yet the footer is still "continue". An empty record has no status and so ends as
// an error without document fields, which gives "unreadable" and "retry". The outcomes known from
// the parameters are decided before the record's status is looked at.
test.each<[string, StatusParams, DocumentRecord, Partial<StatusView>]>([
  [
    'a verified Aadhaar',
    FROM_AADHAR,
    { ...AADHAR, status: VERIFIED },
    { card: 'aadhar', footer: 'continue', isRedirecting: true },
  ],
  [
    'a remark from the server',
    FROM_AADHAR,
    { ...AADHAR, status: VERIFIED, remark: 'Well done' },
    { heading: 'Well done' },
  ],
  [
    'a document in review',
    FROM_AADHAR,
    { ...AADHAR, status: MANUAL_REVIEW },
    { footer: 'okay', isRedirecting: false, heading: 'Verification in progress...' },
  ],
  [
    'a holder who is too young',
    FROM_AADHAR,
    { ...AADHAR, ...TOO_YOUNG },
    { footer: 'retry', hasSupportText: true, card: 'aadhar' },
  ],
  [
    'an unknown rejection reason',
    FROM_AADHAR,
    { ...AADHAR, status: REJECTED, reasonCode: UNKNOWN_REASON_CODE, displayMessage: 'No.' },
    { heading: 'No.', subHeading: undefined, footer: 'retry' },
  ],
  [
    'a missing field',
    FROM_AADHAR,
    { ...AADHAR, dob: '', status: VERIFIED },
    { card: 'unreadable', footer: 'continue' },
  ],
  ['no verdict', FROM_AADHAR, {}, { card: 'unreadable', footer: 'retry', heading: 'Something went wrong, try again.' }],
  ['refused consent', { ...FROM_AADHAR, hasUserDenied: true }, {}, { card: 'unreadable', footer: 'retry' }],
  [
    'an unavailable consent page',
    { ...FROM_AADHAR, isServerError: true },
    {},
    { heading: expect.stringContaining('could not connect'), footer: 'retry' },
  ],
  ['a verified voter ID', VOTER, { status: VERIFIED }, { card: 'voter', heading: 'Great! Your Voter ID is verified.' }],
  [
    'a card from another state',
    { ...VOTER_OF_OTHER_STATE, isStateMisMatch: true },
    {},
    { card: 'voter', footer: 'acceptState' },
  ],
  [
    'a card from a banned state',
    { ...VOTER_OF_OTHER_STATE, isBannedState: true },
    {},
    { card: 'voter', footer: 'retry' },
  ],
])('the status screen for %s', (_, params, record, expected) => {
  // Compares only the properties that a row lists, so each row names just what matters to its
  // case.
  expect(statusView(params, record)).toMatchObject(expected);
});

// The reward is considered last, after errors and reviews. Only "continue" starts the countdown,
// so "claim" gives the player time to collect the reward.
test('a reward replaces the countdown, but only once the document is verified', () => {
  expect(statusView(FROM_AADHAR, { ...AADHAR, status: VERIFIED }, HAS_REWARD)).toMatchObject({
    footer: 'claim',
    isRedirecting: false,
  });
  expect(statusView(FROM_AADHAR, { ...AADHAR, status: MANUAL_REVIEW }, HAS_REWARD).footer).toBe('okay');
});

test('the card shows what was read and marks the wrong field', () => {
  // Kerala comes from `extractedState`, although Karnataka was selected: the player is asked to
  // accept the state on the card.
  expect(statusView({ ...VOTER_OF_OTHER_STATE, isStateMisMatch: true }).document).toMatchObject({
    state: 'Kerala',
    isStateMisMatch: true,
    lottieType: 'semiError',
  });
  // A banned state marks the same field as a mismatch, but its footer is "retry", because the
  // player can't accept it.
  expect(statusView({ ...VOTER_OF_OTHER_STATE, isBannedState: true }).document.cardStatus).toEqual({
    isStateIssue: true,
  });
  expect(statusView(FROM_AADHAR, { ...AADHAR, ...TOO_YOUNG }).document.cardStatus).toEqual({
    isDateIssue: true,
  });
});

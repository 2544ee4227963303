import { KYC_METHOD_MAPPING, KYC_METHOD_STATUS } from '@/platform/core/identity/kycSteps';
import type { KycDocument } from './calls';
import { cardsOf, documentNames } from './kycCards';

const { PAN, BANK, ADDRESS_AADHAR: AADHAAR, ADDRESS_VOTER: VOTER_ID } = KYC_METHOD_MAPPING;
const { MANUAL_REVIEW: IN_REVIEW, VERIFIED, REJECTED } = KYC_METHOD_STATUS;
/** A step that only a newer version of the app knows. */
const UNKNOWN_STEP = { documentType: 9 };

const steps = ({ pan, bank, address }: { pan?: number; bank?: number; address?: number } = {}): KycDocument[] => [
  { documentType: PAN, status: pan },
  { documentType: BANK, status: bank },
  {
    documentType: AADHAAR,
    status: address,
    // So no line connects its card with the one above, until all steps are verified.
    optional: true,
    addressDocs: [{ documentType: AADHAAR }, { documentType: VOTER_ID }],
  },
];

/** Describes each card: L locked, D shows details, O shows options, - none of these; | has a line to the next card. */
const describeCards = (documents: KycDocument[]) =>
  cardsOf(documents)
    .map(({ isLocked, showsDetails, showsOptions, hasBottomLine }) => {
      const content = `${isLocked ? 'L' : ''}${showsDetails ? 'D' : ''}${showsOptions ? 'O' : ''}` || '-';
      return content + (hasBottomLine ? '|' : '');
    })
    .join(' ');

test.each([
  ['a new player', steps(), 'O| L L'],
  ['PAN in review', steps({ pan: IN_REVIEW }), 'D| L L'],
  ['PAN rejected', steps({ pan: REJECTED }), 'DO| L L'],
  ['PAN verified', steps({ pan: VERIFIED }), '-| O L'],
  ['bank rejected', steps({ pan: VERIFIED, bank: REJECTED }), '-| DO L'],
  ['bank verified before the PAN', steps({ bank: VERIFIED }), 'O| - O'],
  ['PAN and bank verified', steps({ pan: VERIFIED, bank: VERIFIED }), '-| - O'],
  ['address in review before the PAN', steps({ address: IN_REVIEW }), 'O| L -'],
  ['all verified', steps({ pan: VERIFIED, bank: VERIFIED, address: VERIFIED }), '-| -| -'],
  ['an unknown step before a verified PAN', [UNKNOWN_STEP, ...steps({ pan: VERIFIED })], '-| -| O L'],
])('cards for PAN, bank and address: %s', (_case, documents, expected) =>
  expect(describeCards(documents)).toBe(expected),
);

test.each([
  [
    'rejected is the one used last',
    REJECTED,
    [
      { documentType: AADHAAR, status: REJECTED },
      { documentType: VOTER_ID, isLastUsed: true },
    ],
    VOTER_ID,
  ],
  [
    'verified is the verified one',
    VERIFIED,
    [
      { documentType: AADHAAR, status: VERIFIED },
      { documentType: VOTER_ID, status: REJECTED },
    ],
    AADHAAR,
  ],
  // The voter ID stands for any address document.
  ['not started is the voter ID', undefined, [{ documentType: AADHAAR }], VOTER_ID],
])('the document on an address card that is %s', (_case, status, addressDocs, expectedType) => {
  // A document without its own status has the status of the step.
  expect(cardsOf([{ documentType: AADHAAR, status, addressDocs }])[0]?.document).toMatchObject({
    documentType: expectedType,
    status,
  });
});

test('document names are joined with commas and "and"', () => {
  expect(documentNames(steps())).toBe('PAN, bank account and address document');
  expect(documentNames([{ documentType: PAN }])).toBe('PAN');
  expect(documentNames([{ documentType: PAN }, UNKNOWN_STEP, { documentType: BANK }])).toBe('PAN and bank account');
});

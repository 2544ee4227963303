import type { KycDocument } from './calls';
import { cardsOf, documentNames } from './cardChain';

const steps = (pan?: number, bank?: number, address?: number): KycDocument[] => [
  { documentType: 1, status: pan },
  { documentType: 2, status: bank },
  { documentType: 4, status: address, optional: true, addressDocs: [{ documentType: 4 }, { documentType: 5 }] },
];

/** L locked, D details, O options, - nothing; "|" for a line to the next card. */
const chainOf = (documents: KycDocument[]) =>
  cardsOf(documents)
    .map(({ isLocked, showsDetails, showsOptions, hasBottomLine }) => {
      const body = `${isLocked ? 'L' : ''}${showsDetails ? 'D' : ''}${showsOptions ? 'O' : ''}` || '-';
      return body + (hasBottomLine ? '|' : '');
    })
    .join(' ');

test.each([
  ['a new player', steps(), 'O| L L'],
  ['PAN in review', steps(2), 'D| L L'],
  ['PAN rejected', steps(5), 'DO| L L'],
  ['PAN verified', steps(4), '-| O L'],
  ['bank rejected', steps(4, 5), '-| DO L'],
  ['bank verified before the PAN', steps(undefined, 4), 'O| - O'],
  ['PAN and bank verified', steps(4, 4), '-| - O'],
  ['address in review before the PAN', steps(undefined, undefined, 2), 'O| L -'],
  ['all verified', steps(4, 4, 4), '-| -| -'],
  ['an unknown step', [{ documentType: 9 }, ...steps(4)], '-| -| O L'],
])('the chain of cards: %s', (_who, documents, expected) => expect(chainOf(documents)).toBe(expected));

test.each([
  [
    'rejected is the one used last',
    5,
    [
      { documentType: 4, status: 5 },
      { documentType: 5, isLastUsed: true },
    ],
    5,
  ],
  [
    'verified is the verified one',
    4,
    [
      { documentType: 4, status: 4 },
      { documentType: 5, status: 5 },
    ],
    4,
  ],
  ['not started is the voter ID', undefined, [{ documentType: 4 }], 5],
])('the document on an address card that is %s', (_which, status, addressDocs, expected) => {
  // A document without its own status has the status of the step.
  expect(cardsOf([{ documentType: 4, status, addressDocs }])[0]?.document).toMatchObject({
    documentType: expected,
    status,
  });
});

test('document names are joined with commas and "and"', () => {
  expect(documentNames(steps())).toBe('PAN, bank account and address document');
  expect(documentNames(steps().slice(0, 1))).toBe('PAN');
  expect(documentNames([{ documentType: 1 }, { documentType: 9 }, { documentType: 2 }])).toBe('PAN and bank account');
});

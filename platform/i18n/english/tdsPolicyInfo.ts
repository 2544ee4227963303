export const tdsPolicyInfo = {
  title: 'TDS policy will be updated from\n%s',
  changedTitle: 'We have changed our TDS policy.',
  policyInfo: 'As per Finance Bill 2023, TDS will be deducted on withdrawals instead of game winnings.',
  readPolicy: 'Read TDS Policy',
  okayButton: 'Okay, Got it!',
  effectiveFrom: 'Policy effective from',
  policy: 'TDS Policy',
  policyBox: 'TDS is deducted only on your net winnings.',
  deducted: 'TDS deducted',
};

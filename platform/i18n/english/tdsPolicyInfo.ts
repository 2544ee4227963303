export const tdsPolicyInfo = {
  title: 'TDS policy will be updated from\n%s',
  changedTitle: '',
  policyInfo: '',
  readPolicy: '',
  okayButton: '',
  effectiveFrom: '',
  policy: '',
  policyBox: '',
  deducted: '',
};

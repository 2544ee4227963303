export const lifetimeSettlement = {
  totalFollow: '',
  totalEarning: '',
  followPaid: '',
  overall: '',
  followWin: '',
  myEarning: '',
  tax: '',
  netCommission: '',
  terms: '',
  and: '',
  privacy: '',
};

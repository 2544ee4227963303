// Written by npm run art.
export const pictures = {
  'avatar-1': require('./pictures/avatar-1.png'),
  rngCertified: require('./pictures/rngCertified.png'),
  isoCertified: require('./pictures/isoCertified.png'),
  safePayments: require('./pictures/safePayments.png'),
  instantWithdrawal: require('./pictures/instantWithdrawal.png'),
  lock: require('./pictures/lock.png'),
  'lock-restrict': require('./pictures/lock-restrict.png'),
  fetchingLocation: require('./pictures/fetchingLocation.png'),
  InsurancePaper: require('./pictures/InsurancePaper.png'),
  budgetIcon: require('./pictures/budgetIcon.png'),
  time: require('./pictures/time.png'),
  add_cash_limit: require('./pictures/add_cash_limit.png'),
  balance_gaming: require('./pictures/balance_gaming.png'),
  noted: require('./pictures/noted.png'),
  'scene-no-internet': require('./pictures/scene-no-internet.png'),
  'scene-maintenance': require('./pictures/scene-maintenance.png'),
  'scene-update': require('./pictures/scene-update.png'),
};
export type PictureName = keyof typeof pictures;

// Written by npm run art.
export const pictures = {
  'avatar-1': require('./pictures/avatar-1.png'),
  'avatar-2': require('./pictures/avatar-2.png'),
  'avatar-3': require('./pictures/avatar-3.png'),
  'avatar-4': require('./pictures/avatar-4.png'),
  'avatar-5': require('./pictures/avatar-5.png'),
  'avatar-6': require('./pictures/avatar-6.png'),
  'avatar-7': require('./pictures/avatar-7.png'),
  'avatar-8': require('./pictures/avatar-8.png'),
  rngCertified: require('./pictures/rngCertified.png'),
  isoCertified: require('./pictures/isoCertified.png'),
  safePayments: require('./pictures/safePayments.png'),
  instantWithdrawal: require('./pictures/instantWithdrawal.png'),
  lock: require('./pictures/lock.png'),
  'lock-restrict': require('./pictures/lock-restrict.png'),
  fetchingLocation: require('./pictures/fetchingLocation.png'),
  InsurancePaper: require('./pictures/InsurancePaper.png'),
  'scene-no-internet': require('./pictures/scene-no-internet.png'),
  'scene-maintenance': require('./pictures/scene-maintenance.png'),
  'scene-update': require('./pictures/scene-update.png'),
};
export type PictureName = keyof typeof pictures;

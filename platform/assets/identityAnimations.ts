// Written by npm run art.
export const identityAnimations = {
  check_pending: require('./identityAnimations/check_pending.json'),
  check_failed: require('./identityAnimations/check_failed.json'),
  check_passed: require('./identityAnimations/check_passed.json'),
  scan: require('./identityAnimations/scan.json'),
  address_verified: require('./identityAnimations/address_verified.json'),
  confetti: require('./identityAnimations/confetti.json'),
  Stars: require('./identityAnimations/Stars.json'),
};

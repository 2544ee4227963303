// All in one chunk, because the user needs the second screen soon after the first.
export { Login } from './screens/Login';
export { OTPVerification } from './screens/OTPVerification';
export { ReferralCode } from './screens/ReferralCode';

// One script for all of them: whoever sees the first needs the next in a moment.
export { Login } from './screens/Login';
export { OTPVerification } from './screens/OTPVerification';
export { ReferralCode } from './screens/ReferralCode';

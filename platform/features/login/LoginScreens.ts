// `stack.tsx` loads the login screens through this file, so that the bundler puts all three into one chunk: the user
// needs the second soon after the first.
export { Login } from './screens/Login';
export { OTPVerification } from './screens/OTPVerification';
export { ReferralCode } from './screens/ReferralCode';

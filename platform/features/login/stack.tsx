import { LoginRoutes } from '@/platform/core/routes/PlatformRoutes';
import type { StackNavigator } from '@/platform/core/routes/StackNavigator';
import { Login } from './screens/Login';
import { OTPVerification } from './screens/OTPVerification';
import { ReferralCode } from './screens/ReferralCode';

/** The screens of the app while nobody is signed in, for its one stack navigator. */
export const getLoginStack = ({ Screen }: StackNavigator) => (
  <>
    <Screen name={LoginRoutes.LOGIN.mobileRoute} component={Login} />
    <Screen name={LoginRoutes.OTP.mobileRoute} component={OTPVerification} />
    <Screen name={LoginRoutes.REFERRAL_CODE.mobileRoute} component={ReferralCode} options={{ gestureEnabled: false }} />
  </>
);

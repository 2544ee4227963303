import type { createNativeStackNavigator } from '@react-navigation/native-stack';
import { LoginRoutes } from '@/platform/core/routes/PlatformRoutes';
import type { LoginParams } from './LoginParams';
import { Login } from './screens/Login';
import { OTPVerification } from './screens/OTPVerification';
import { ReferralCode } from './screens/ReferralCode';

type Stack = ReturnType<typeof createNativeStackNavigator<LoginParams>>;

/** The screens of the app while nobody is signed in, for its one stack navigator. */
export const getLoginStack = ({ Screen }: Pick<Stack, 'Screen'>) => (
  <>
    <Screen name={LoginRoutes.LOGIN.mobileRoute} component={Login} />
    <Screen name={LoginRoutes.OTP.mobileRoute} component={OTPVerification} />
    <Screen name={LoginRoutes.REFERRAL_CODE.mobileRoute} component={ReferralCode} />
  </>
);

import { LoginRoutes } from '@/platform/core/routes/PlatformRoutes';
import type { StackNavigator } from '@/platform/core/routes/StackNavigator';
import { lazyScreen } from '@/platform/ui/lazyScreen';

const loadScreens = () => import('./LoginScreens');
const Login = lazyScreen(async () => (await loadScreens()).Login, { isAtStart: true });
const OTPVerification = lazyScreen(async () => (await loadScreens()).OTPVerification, { isAtStart: true });
const ReferralCode = lazyScreen(async () => (await loadScreens()).ReferralCode, { isAtStart: true });

/** Loads the login screens in advance, so that they open at once. */
export async function preloadLogin() {
  await Promise.all([Login.preload(), OTPVerification.preload(), ReferralCode.preload()]);
}

/** The screens for signed-out users, for the app's single stack navigator. */
export const getLoginStack = ({ Screen }: StackNavigator) => (
  <>
    <Screen name={LoginRoutes.LOGIN.mobileRoute} component={Login} />
    <Screen name={LoginRoutes.OTP.mobileRoute} component={OTPVerification} />
    {/* No swipe back to the login, because the account already exists. */}
    <Screen name={LoginRoutes.REFERRAL_CODE.mobileRoute} component={ReferralCode} options={{ gestureEnabled: false }} />
  </>
);

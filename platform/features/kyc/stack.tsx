/*
 * Registers the KYC screens with a navigator that the caller passes in. Each component is wrapped
 * in `lazyScreen` with a dynamic import, so its module is requested by the loader and not by
 * importing this stack. The landing page is listed first, followed by the steps that a player
 * opens from it.
 */
import { KycRoutes } from '@/platform/core/routes/PlatformRoutes';
import type { StackNavigator } from '@/platform/core/routes/StackNavigator';
import { lazyScreen } from '@/platform/ui/lazyScreen';

/**
 * The screen modules have named exports, so each loader picks its component from the imported
 * module.
 */
const KYCAndAddressLanding = lazyScreen(
  async () => (await import('./screens/KYCAndAddressLanding')).KYCAndAddressLanding,
);
const PANRecheck = lazyScreen(async () => (await import('./screens/PANRecheck')).PANRecheck);
const PanDetails = lazyScreen(async () => (await import('./screens/PanDetails')).PanDetails);
const UploadDocument = lazyScreen(async () => (await import('./screens/UploadDocument')).UploadDocument);
const BankVerify = lazyScreen(async () => (await import('./screens/BankVerify')).BankVerify);
const VerificationSuccess = lazyScreen(async () => (await import('./screens/VerificationSuccess')).VerificationSuccess);

/** Swiping back opens the previous screen. Except to cancel an upload, players must return to the KYC page instead. */
const WITHOUT_GESTURE = { gestureEnabled: false };

/**
 * Called as a function and not rendered as a component, because a React Navigation navigator
 * accepts only screens, groups and fragments as its children.
 */
const KYCAndAddressRoutes = ({ Screen }: StackNavigator) => (
  <>
    <Screen name={KycRoutes.PAN_RECHECK.mobileRoute} component={PANRecheck} options={WITHOUT_GESTURE} />
    <Screen name={KycRoutes.PAN_DETAILS.mobileRoute} component={PanDetails} options={WITHOUT_GESTURE} />
    <Screen name={KycRoutes.UPLOAD_DOCUMENT.mobileRoute} component={UploadDocument} />
    <Screen name={KycRoutes.BANK_VERIFY.mobileRoute} component={BankVerify} options={WITHOUT_GESTURE} />
    <Screen
      name={KycRoutes.VERIFICATION_SUCCESS.mobileRoute}
      component={VerificationSuccess}
      options={WITHOUT_GESTURE}
    />
  </>
);

export const getKycStack = (navigator: StackNavigator) => (
  <>
    <navigator.Screen name={KycRoutes.KYC_UPDATE.mobileRoute} component={KYCAndAddressLanding} />
    {KYCAndAddressRoutes(navigator)}
  </>
);

/*
 * Connects the routes of address verification to their screens. The components are created once,
 * when the module loads, but each wraps an import that fetches the screen's own module later. The
 * exported function puts them into `Screen` elements of the navigator that the caller passes in.
 * It is called as a plain function because a navigator accepts screens and fragments as children,
 * but not a component that wraps them.
 */
import { addressRoutes } from '@/platform/core/routes/PlatformRoutes';
import type { StackNavigator } from '@/platform/core/routes/StackNavigator';
import { lazyScreen } from '@/platform/ui/lazyScreen';

/**
 * `lazyScreen` receives a function that resolves to the component itself, hence the named export
 * is picked from the module. These constants must stay outside the function below: a new component
 * type on each call would make React remount an open screen and lose its state.
 */
const VerifyAddressLanding = lazyScreen(
  async () => (await import('./screens/VerifyAddressLanding')).VerifyAddressLanding,
);
/**
 * This screen and `VerifyVoterDetails` destructure `route.params` directly, so whoever navigates
 * to them must pass parameters.
 */
const VoterIdVerification = lazyScreen(async () => (await import('./screens/VoterIdVerification')).VoterIdVerification);
const VerifyVoterDetails = lazyScreen(async () => (await import('./screens/VerifyVoterDetails')).VerifyVoterDetails);
const StateSelection = lazyScreen(async () => (await import('./screens/StateSelection')).StateSelection);
const AadharVerification = lazyScreen(async () => (await import('./screens/AadharVerification')).AadharVerification);
const VerificationStatus = lazyScreen(async () => (await import('./screens/VerificationStatus')).VerificationStatus);
const InstantVerificationMethods = lazyScreen(
  async () => (await import('./instant/InstantVerificationMethods')).InstantVerificationMethods,
);
const InstantVerificationSuccess = lazyScreen(
  async () => (await import('./instant/InstantVerificationSuccess')).InstantVerificationSuccess,
);

/** The screens of address verification, for the app's navigator. Each is loaded when it first opens. */
export const getAddressVerificationStack = ({ Screen }: StackNavigator) => (
  <>
    <Screen name={addressRoutes.ADDRESS_VERIFICATION.mobileRoute} component={VerifyAddressLanding} />
    {/* Swiping back would discard the photos. */}
    <Screen
      name={addressRoutes.VOTER_ID_VERIFICATION.mobileRoute}
      component={VoterIdVerification}
      options={{ gestureEnabled: false }}
    />
    <Screen name={addressRoutes.VERIFY_VOTER_DETAILS.mobileRoute} component={VerifyVoterDetails} />
    <Screen name={addressRoutes.STATE_SELECTION.mobileRoute} component={StateSelection} />
    <Screen name={addressRoutes.AADHAR_VERIFICATION.mobileRoute} component={AadharVerification} />
    {/* Swiping back would only reveal a finished step. */}
    <Screen
      name={addressRoutes.ADDRESS_VERIFICATION_STATUS.mobileRoute}
      component={VerificationStatus}
      options={{ gestureEnabled: false }}
    />
    <Screen name={addressRoutes.INSTANT_VERIFICTION_METHODS.mobileRoute} component={InstantVerificationMethods} />
    {/* Closes automatically. */}
    <Screen
      name={addressRoutes.INSTANT_VERIFICATION_SUCCESS.mobileRoute}
      component={InstantVerificationSuccess}
      options={{ gestureEnabled: false }}
    />
  </>
);

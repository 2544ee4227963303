import { type NavigationProp, StackActions } from '@react-navigation/native';
import { navigate } from '@/platform/core/navigation';
import { addressRoutes, KycRoutes } from '@/platform/core/routes/PlatformRoutes';

/** The part of the navigation object that every screen has. */
type Navigation = Pick<NavigationProp<ReactNavigation.RootParamList>, 'dispatch' | 'getState' | 'isFocused'>;

/** Closes the flow, or returns to the KYC page if it began there. Does nothing if another screen is in front. */
export function leaveAddressFlow(navigation: Navigation, updatedKycFlow?: boolean) {
  if (!navigation.isFocused()) return;
  if (updatedKycFlow) return navigate(KycRoutes.KYC_UPDATE.mobileRoute);
  const { routes } = navigation.getState();
  // The flow begins with its landing. If that isn't open, `pop` closes all screens except the first one of the stack.
  const landingIndex = routes.findIndex(({ name }) => name === addressRoutes.ADDRESS_VERIFICATION.mobileRoute);
  navigation.dispatch(StackActions.pop(routes.length - Math.max(landingIndex, 0)));
}

/** Returns to the landing, where the player can choose another document, or to the KYC page if the flow began there. */
export function returnToMethods(updatedKycFlow?: boolean) {
  if (updatedKycFlow) navigate(KycRoutes.KYC_UPDATE.mobileRoute);
  // Without the parameter, a landing that had opened an earlier verdict would not show the methods.
  else navigate(addressRoutes.ADDRESS_VERIFICATION.mobileRoute, { fromAddressVerification: true });
}

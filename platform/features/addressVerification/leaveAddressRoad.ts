import { type NavigationProp, StackActions } from '@react-navigation/native';
import { navigate } from '@/platform/core/navigation';
import { addressRoutes, KycRoutes } from '@/platform/core/routes/PlatformRoutes';

/** What every screen's own navigation can do. */
type Navigation = Pick<NavigationProp<ReactNavigation.RootParamList>, 'dispatch' | 'getState' | 'isFocused'>;

/** Back to where the address road began, however many of its screens lie between. Only the screen in front leads there. */
export function leaveAddressRoad(navigation: Navigation, updatedKycFlow?: boolean) {
  if (!navigation.isFocused()) return;
  if (updatedKycFlow) return navigate(KycRoutes.KYC_UPDATE.mobileRoute);
  const { routes } = navigation.getState();
  const landing = routes.findIndex(({ name }) => name === addressRoutes.ADDRESS_VERIFICATION.mobileRoute);
  navigation.dispatch(StackActions.pop(routes.length - Math.max(landing, 0)));
}

/** To the list of methods, or to the KYC page when the player has begun there. */
export function chooseMethodAgain(updatedKycFlow?: boolean) {
  if (updatedKycFlow) navigate(KycRoutes.KYC_UPDATE.mobileRoute);
  else navigate(addressRoutes.ADDRESS_VERIFICATION.mobileRoute, { fromAddressVerification: true });
}

/*
 * Registers the screens of the withdrawal under the names from `WithdrawCashRoutes`. Each screen
 * is imported only when `lazyScreen` runs its loader, which keeps its code out of the initial
 * load.
 */
import { WithdrawCashRoutes } from '@/platform/core/routes/PlatformRoutes';
import type { StackNavigator } from '@/platform/core/routes/StackNavigator';
import { lazyScreen } from '@/platform/ui/lazyScreen';
import { WithdrawalDetails } from '../transactions/stack';

/**
 * The preload is not awaited, so the withdraw screen does not have to wait for the code of the
 * result.
 */
const WithdrawCash = lazyScreen(async () => {
  // Load the result's screen in advance: after an update of the app, the server no longer has the old code.
  void WithdrawalDetails.preload();
  return (await import('./screens/WithdrawCash')).WithdrawCash;
});
/**
 * These are created once, at the top level of the module. Created during rendering, each would be
 * a new component type every time, and React would remount the screen and lose its state.
 */
const WithdrawalConfirmation = lazyScreen(
  async () => (await import('./screens/WithdrawalConfirmation')).WithdrawalConfirmation,
);
const WithdrawalConfirmationGST = lazyScreen(
  async () => (await import('./screens/WithdrawalConfirmationGST')).WithdrawalConfirmationGST,
);
const BankVerification = lazyScreen(async () => (await import('./screens/BankVerification')).BankVerification);
const UPIVerification = lazyScreen(async () => (await import('./screens/UPIVerification')).UPIVerification);
const WithdrawOffers = lazyScreen(async () => (await import('./screens/WithdrawOffers')).WithdrawOffers);

/**
 * To be called as a function and not rendered as a component: a navigator of React Navigation
 * accepts screens, groups and fragments as direct children, but not a component wrapping them.
 */
export const getWithdrawCashStack = ({ Screen }: StackNavigator) => (
  <>
    {/* A gesture must not close the screen while a request is running, nor discard a form. */}
    <Screen
      name={WithdrawCashRoutes.WITHDRAW_CASH.mobileRoute}
      component={WithdrawCash}
      options={{ gestureEnabled: false }}
    />
    <Screen name={WithdrawCashRoutes.WITHDRAWAL_CONFIRMATION.mobileRoute} component={WithdrawalConfirmation} />
    <Screen name={WithdrawCashRoutes.WITHDRAWAL_CONFIRMATION_GST.mobileRoute} component={WithdrawalConfirmationGST} />
    <Screen
      name={WithdrawCashRoutes.BANK_VERIFICATION.mobileRoute}
      component={BankVerification}
      options={{ gestureEnabled: false }}
    />
    <Screen name={WithdrawCashRoutes.UPI_VERIFICATION.mobileRoute} component={UPIVerification} />
    <Screen name={WithdrawCashRoutes.WITHDRAW_OFFER.mobileRoute} component={WithdrawOffers} />
  </>
);

import { WalletRoutes } from '@/platform/core/routes/PlatformRoutes';
import type { StackNavigator } from '@/platform/core/routes/StackNavigator';
import { lazyScreen } from '@/platform/ui/lazyScreen';

const MyWallet = lazyScreen(async () => (await import('./MyWalletComponent')).MyWalletComponent);

/** For apps that have no tab for the wallet. */
export const getWalletStack = ({ Screen }: StackNavigator) => (
  <Screen name={WalletRoutes.MY_WALLET.mobileRoute} component={MyWallet} />
);

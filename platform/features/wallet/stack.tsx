import { WalletRoutes } from '@/platform/core/routes/PlatformRoutes';
import type { StackNavigator } from '@/platform/core/routes/StackNavigator';
import { lazyScreen } from '@/platform/ui/lazyScreen';

const MyWallet = lazyScreen(async () => (await import('./MyWalletComponent')).MyWalletComponent);

/** Returns the wallet as a screen of its own, for apps that don't have it as a tab. This app has the tab. */
export const getWalletStack = ({ Screen }: StackNavigator) => (
  <Screen name={WalletRoutes.MY_WALLET.mobileRoute} component={MyWallet} />
);

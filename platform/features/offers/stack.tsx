import { BannerRoutes, EarnCashRoutes, RedeemBonusRoute } from '@/platform/core/routes/PlatformRoutes';
import type { StackNavigator } from '@/platform/core/routes/StackNavigator';
import { lazyScreen } from '@/platform/ui/lazyScreen';

const EarnCash = lazyScreen(async () => (await import('./EarnCash')).EarnCash);
const InAppInfoScreen = lazyScreen(async () => (await import('./InAppInfoScreen')).InAppInfoScreen);
const RedeemBonus = lazyScreen(async () => (await import('./bonusCode/RedeemBonus')).RedeemBonus);

/** For other games of the platform: this one shows `EarnCash` as a tab. */
export const getEarnCashStack = ({ Screen }: StackNavigator) => (
  <Screen name={EarnCashRoutes.EARN_CASH.mobileRoute} component={EarnCash} />
);

/** The web page that a banner can open. */
export const getBannerStack = ({ Screen }: StackNavigator) => (
  <Screen name={BannerRoutes.IN_APP_INFO_SCREEN.mobileRoute} component={InAppInfoScreen} />
);

export const getRedeemBonusStack = ({ Screen }: StackNavigator) => (
  <Screen name={RedeemBonusRoute.REDEEM_BONUS.mobileRoute} component={RedeemBonus} />
);

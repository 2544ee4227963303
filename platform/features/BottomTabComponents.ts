import { lazyScreen } from '@/platform/ui/lazyScreen';

/** The screens that an app can place in its bottom tabs, under its own header. */
export const BottomTabComponents = {
  MyGames: lazyScreen(async () => (await import('./myGames/MyGames')).MyGames),
  EarnCash: lazyScreen(async () => (await import('./offers/EarnCash')).EarnCash),
  ReferralContainer: lazyScreen(async () => (await import('./referral/screens/ReferralContainer')).ReferralContainer),
  MyWallet: lazyScreen(async () => (await import('./wallet/MyWalletComponent')).MyWalletComponent),
  VellionHome: lazyScreen(async () => (await import('./affiliate/screens/VellionHome')).VellionHome),
};

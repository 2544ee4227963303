import { lazyScreen } from '@/platform/ui/lazyScreen';

/** What an app can show in the tabs at its bottom, under a header of its own. */
export const BottomTabComponents = {
  MyGames: lazyScreen(async () => (await import('./myGames/MyGames')).MyGames),
  EarnCash: lazyScreen(async () => (await import('./offers/EarnCash')).EarnCash),
  ReferralContainer: lazyScreen(async () => (await import('./referral/screens/ReferralContainer')).ReferralContainer),
  MyWallet: lazyScreen(async () => (await import('./wallet/MyWalletComponent')).MyWalletComponent),
  VellionHome: lazyScreen(async () => (await import('./affiliate/screens/VellionHome')).VellionHome),
};

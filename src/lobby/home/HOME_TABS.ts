import { BottomTabComponents, lazyScreen } from '@/platform';
import { IS_FREE_APP } from '@/src/core/environment';
import { playstoreImgUrl } from '@/src/images/lobbyImageSets';
import { lobbyImages } from '@/src/images/lobbyImages';
import { GameLobby } from '../GameLobby';
import { earnTabParams } from './earnTabParams';
import type { HomeTab } from './HomeTab';

/** Turns off the headers that these screens have elsewhere in the app. Home has one for all its tabs. */
const WITHOUT_HEADER = { headerShown: false };

const FreeGameLobby = lazyScreen(async () => (await import('../free/FreeGameLobby')).FreeGameLobby);
const FreeAppWallet = lazyScreen(async () => (await import('./FreeAppWallet')).FreeAppWallet);

const editionImages = IS_FREE_APP ? playstoreImgUrl : lobbyImages;
const earnLabel = IS_FREE_APP ? 'Earn More' : 'Earn Cash';

/** The tabs at the bottom of Home, from left to right. Links refer to them by `name`. */
export const HOME_TABS: readonly HomeTab[] = [
  {
    name: 'Lobby',
    Screen: IS_FREE_APP ? FreeGameLobby : GameLobby,
    tabBarLabel: 'Home',
    headerLabel: 'Zave Quorvane',
    defaultIcon: lobbyImages.bottomHome,
    activeIcon: lobbyImages.bottomExpHomeActive,
    showWallet: true,
    showOnlinePlayerCount: true,
  },
  {
    name: 'MyGames',
    Screen: BottomTabComponents.MyGames,
    params: WITHOUT_HEADER,
    tabBarLabel: 'My Games',
    headerLabel: 'My Games',
    defaultIcon: lobbyImages.bottomMyGames,
    activeIcon: lobbyImages.bottomExpMyGamesActive,
    showWallet: true,
  },
  {
    name: 'EarnCash',
    Screen: BottomTabComponents.EarnCash,
    params: { ...WITHOUT_HEADER, ...earnTabParams },
    tabBarLabel: earnLabel,
    // The larger icon of this tab leaves no room for a label.
    showLabel: false,
    headerLabel: earnLabel,
    defaultIcon: editionImages.bottomEarnCash,
    activeIcon: editionImages.bottomEarnCashActive,
    showWallet: true,
    // Despite its name, this turns off the free edition's button to claim rewards.
    showWithdraw: false,
  },
  {
    name: 'InviteFriends',
    Screen: BottomTabComponents.ReferralContainer,
    params: WITHOUT_HEADER,
    tabBarLabel: 'Referral',
    headerLabel: 'Referral',
    defaultIcon: lobbyImages.bottomReferral,
    activeIcon: editionImages.bottomExpReferralActive,
    showWallet: true,
  },
  {
    name: 'MyWallet',
    Screen: IS_FREE_APP ? FreeAppWallet : BottomTabComponents.MyWallet,
    params: WITHOUT_HEADER,
    tabBarLabel: 'My Wallet',
    headerLabel: 'My Wallet',
    defaultIcon: lobbyImages.bottomMyWallet,
    activeIcon: lobbyImages.bottomExpMyWalletActive,
  },
];

import type { Incomplete } from '@/platform';
import { S3_URL } from '../environment';

/** Where to get the cash edition. The last part of the address names the placement that the player came from. */
const cashAppLink = (placement: string) => `${process.env.EXPO_PUBLIC_CASH_APP_LINK ?? '/get-app'}/${placement}`;

const advert = {
  fullBannerImage: '',
  adHeader: 'Advertisement',
  image: `${S3_URL}app/vevoPlaystore-Ads/giftBox.webp`,
  title: 'Claim your winnings by upgrading to pro app',
  description: 'Move to pro app to experience more tables and great rewards',
  bgGradientColor: ['rgba(81, 28, 139, 1)', 'rgba(45, 14, 80, 1)'],
  borderColor: 'rgba(117, 67, 174, 1)',
  showButton: true,
  buttonGradientColor: ['rgba(1, 201, 129, 1)', 'rgba(0, 156, 77, 1)'],
  buttonCtaText: 'Upgrade Now',
  closeButtonColor: 'rgba(255, 255, 255, 1)',
};

/** The defaults for the downloaded app configuration, which has the same structure. */
export const gameConfigDefaults = {
  webSiteAppData: {},
  iosAppData: {},
  freeAppData: {
    advertisementData: {
      tournamentLobbyBannerContainer: {
        ...advert,
        image: `${S3_URL}app/vevoPlaystore-Ads/trophy.webp`,
        title: 'Play tournaments and Win more',
        description: 'Upgrade the app for free and win great rewards',
        buttonCtaRedirect: cashAppLink('lobbybanner'),
        comingFrom: 'tournaments',
        /** Times a day. */
        adShownMaxCount: 5,
      },
      claimNowFromLobbyBannerContainer: {
        ...advert,
        buttonCtaRedirect: cashAppLink('lobbybanner'),
        comingFrom: 'lobby',
        showAd: false,
      },
      claimNowFromWalletBannerContainer: {
        ...advert,
        buttonCtaRedirect: cashAppLink('wallet'),
        comingFrom: 'wallet',
      },
      referralBannerContainer: {
        ...advert,
        buttonCtaRedirect: cashAppLink('ReferralPS'),
        comingFrom: 'wallet',
      },
      gameEndBannerContainer: {
        ...advert,
        buttonCtaRedirect: cashAppLink('endgame'),
        comingFrom: 'endGameScreen',
        bannerToBeShownInEndGameScreen: true,
        /** Seconds after the end-of-game screen opens. */
        adShownTimer: 0.5,
        /** Times a day. */
        adShownMaxCount: 6,
      },
      /** 1: the button opens the link; 2: it opens the wallet advert. */
      getAppButton: { buttonCtaRedirect: cashAppLink('lobbybanner'), actionType: 2 },
    },
    gameLobby: {
      freeTemplateText: {
        dailyLimitReached: { primary: '', secondary: 'Move to Pro app to Play More!' },
        globalLimitReached: { primary: 'Free battles limit is over!', secondary: 'Move to Pro app to Play!' },
      },
    },
    wallet: {
      lobbyButton: 'Claim now!',
      pageHeader: 'Claim Rewards',
      balanceType: 'Rewards',
      claimBalanceCta: 'Claim Now',
      modalTitle: 'What are Rewards?',
      modalDescription:
        'All your rewards will be shown here. You can use your rewards to play any battle on the pro app',
      txnListCta: 'View History',
    },
    allTxnSreen: { txnListScreenHeader: 'Reward History' },
  },
  cashAppData: {
    gameLobby: {
      /** While fewer players are online, the lobby shows this number followed by a plus. */
      onlineCountThreshold: 500,
      freeTemplateText: {
        dailyLimitReached: { primary: '', secondary: 'Add Cash to unlock Free Battles Now!' },
        globalLimitReached: { primary: 'Free battles limit is over!', secondary: 'Add Cash to unlock!' },
      },
    },
  },
  // Times are in milliseconds, unless the name or a comment says seconds.
  common: {
    gameLobby: {
      socketAutoReconnInterval: 5000,
      pingDuration: 1500,
      pingThreshold: 600,
      maxConsecutivePingMisses: 2,
      allowedConsecutivePingMisses: 1,
      joinApiPingThreshold: 1500,
      beforeJoinApiRetryCount: 1,
      /** Seconds. */
      beforeJoinApiReconnTimer: 20,
      /** Seconds. */
      afterJoinApiReconnTimer: 15,
      hideReconnectingModalInterval: 1000,
      freeBattleExpiredNewUiEnable: true,
    },
    gameTable: {
      uploadLogs: true,
      socketAutoReconnInterval: 5000,
      pingDuration: 1500,
      pingThreshold: 600,
      maxConsecutivePingMisses: 2,
      allowedConsecutivePingMisses: 1,
      showNoInternetToastInterval: 3000,
      hideWeakInternetTimeInterval: 1500,
      hideInternetIsBackTimeInterval: 1500,
      networkToast: {
        weakInternet: 'Weak internet. Please connect to a better network.',
        internetIsBack: "You're back online. Continue playing now.",
        noInternet: 'No Network! Please connect to internet.',
        appStateReconn: 'Syncing with game.',
      },
      showEndGameScreenDelay: 1000,
      showTournamentUpsell: true,
      useNewUpsell: true,
      showGameTableNoInternetModal: true,
      showMatchCancelledModal: true,
      rematchingDelayInSec: 5,
      tipsShownLimit: 3,
      showPawnPoints: false,
      enableSyncDeviceStats: false,
      showTurnTimerText: false,
    },
  },
};
export type DownloadedAppConfig = Incomplete<typeof gameConfigDefaults>;

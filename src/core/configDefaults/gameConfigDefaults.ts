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

/** Defaults for the downloaded file "app/appConfig.json". Add new settings to `vevoAppConfigDefaults` instead. */
export const gameConfigDefaults = {
  /** Currently unused, like the next one. */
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
        /** Currently unused, like in the other adverts: the code that opens an advert passes its own value. */
        comingFrom: 'tournaments',
        /** How many times a day it is shown. */
        adShownMaxCount: 5,
      },
      claimNowFromLobbyBannerContainer: {
        ...advert,
        buttonCtaRedirect: cashAppLink('lobbybanner'),
        comingFrom: 'lobby',
        /** Whether the lobby's "Claim now!" button opens this advert. Otherwise it opens the wallet. */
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
        /** How many times a day it is shown. */
        adShownMaxCount: 6,
      },
      /** The button when the free battles are used up. Action 1 opens the link, 2 the advert of the wallet. */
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
  /** For all editions. Times are in milliseconds, unless the name or a comment says seconds. */
  common: {
    /** The lobby socket, and the search for an opponent. "JoinApi" is the request that starts the search. */
    gameLobby: {
      /** A socket that has not opened after this time is replaced. */
      socketAutoReconnInterval: 5000,
      /** The time between two pings. */
      pingDuration: 1500,
      /** Slower responses count as a weak connection. */
      pingThreshold: 600,
      maxConsecutivePingMisses: 2,
      /** From this many misses on, the app also asks the server to repeat messages that may have been lost. */
      allowedConsecutivePingMisses: 1,
      /** Before a search, only responses slower than this count as a weak connection. */
      joinApiPingThreshold: 1500,
      /** After this many failed retries on a weak connection, the player gets one last retry. */
      beforeJoinApiRetryCount: 1,
      /** How many seconds the player waits for a connection before the search starts. */
      beforeJoinApiReconnTimer: 20,
      /** How many seconds the player waits for a connection during the search. */
      afterJoinApiReconnTimer: 15,
      /** How long the dialog about a bad connection stays open after the connection is good again. */
      hideReconnectingModalInterval: 1000,
      /** Currently unused. */
      freeBattleExpiredNewUiEnable: true,
    },
    gameTable: {
      uploadLogs: true,
      socketAutoReconnInterval: 5000,
      pingDuration: 1500,
      pingThreshold: 600,
      maxConsecutivePingMisses: 2,
      /** Currently unused. */
      allowedConsecutivePingMisses: 1,
      /** The message about a lost connection appears after this time. */
      showNoInternetToastInterval: 3000,
      /** The message about a weak connection disappears this long after a quick response. */
      hideWeakInternetTimeInterval: 1500,
      hideInternetIsBackTimeInterval: 1500,
      networkToast: {
        weakInternet: 'Weak internet. Please connect to a better network.',
        internetIsBack: "You're back online. Continue playing now.",
        noInternet: 'No Network! Please connect to internet.',
        appStateReconn: 'Syncing with game.',
      },
      showEndGameScreenDelay: 1000,
      /** Whether the result of a match offers further games. */
      useNewUpsell: true,
      showTournamentUpsell: true,
      showGameTableNoInternetModal: true,
      showMatchCancelledModal: true,
      rematchingDelayInSec: 5,
      /** The tips for beginners end after this many matches. */
      tipsShownLimit: 3,
      /** Whether the table has a button that shows each pawn's points. */
      showPawnPoints: false,
      /** Whether the app's memory use and the battery level are tracked. */
      enableSyncDeviceStats: false,
      /** Currently unused. */
      showTurnTimerText: false,
    },
  },
};
export type DownloadedAppConfig = Incomplete<typeof gameConfigDefaults>;

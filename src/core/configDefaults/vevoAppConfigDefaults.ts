import { S3_URL } from '../environment';

const cashAppLink = process.env.EXPO_PUBLIC_CASH_APP_LINK ?? '/get-app';

const lockedFlow = (title: string) => ({
  title,
  desc: 'Use your winnings instantly on the Zave Quorvane Pro app.',
  linkDesc: '',
  linkText: 'Download now',
  showLink: false,
});

/** The game's own settings. */
export const vevoAppConfigDefaults = {
  tournamentDeeplink: process.env.EXPO_PUBLIC_TOURNAMENT_LINK ?? '',
  /** Whether the balance check counts extra cash as well. */
  extraCashEnabled: false,
  restrictedStates: 'Assam Odisha Andhra pradesh Telangana Nagaland Sikkim',
  minimizeInstantContestMatchmaking: false,
  searchTimeout: {
    instant: { title: "We're sorry your match didn't start", desc: '' },
    pooling: { title: "We're sorry, we couldn't find you a match", desc: 'Start a new battle now' },
  },
  /** Only passed to the platform in the free edition. */
  freeAppConfig: {
    cashAppLink,
    withdrawBlockModal: lockedFlow('Withdrawal is Locked'),
    loginBlockModal: lockedFlow('Login is Locked'),
    missionScreen: {
      emptyMissionsMsg: "You don't have any active missions. Play more games to unlock more missions",
      buttonText: 'Play Now',
    },
  },
  emojis: {
    /** If enabled, each battle decides for itself. */
    emojisEnabled: false,
    ftuxConfig: {
      emojiWalkthroughRuns: 3,
      bannerWalkthroughRuns: 1,
      /** Milliseconds. */
      bannerWalkthroughVisibleTime: 3000,
      diceWalkthroughRuns: 1,
      primaryThrowableId: 'tw_cannon_default',
      primarySelfMojiId: 'sm_happy',
      stickersEnabled: false,
      /** 1: the player's own reactions. */
      1: {
        afterTurnId: { show: true, turnId: 1, emojiId: 'sm_happy' },
        afterSelfGetsKilled: { show: true, emojiId: 'sm_cry' },
        afterSelfHome: { show: true, emojiId: 'st_yesss' },
      },
      /** 2: thrown at an opponent. */
      2: {
        afterTurnId: { show: true, turnId: 3, emojiId: 'tw_knife_default' },
        afterOpponentGetsKilled: { show: true, emojiId: 'tw_knife_default' },
        afterOpponentHome: { show: true, emojiId: 'tw_egg_default' },
      },
      emojiOrder: {
        Emojis: ['sm_evil', 'sm_angry', 'sm_cry', 'sm_happy', 'sm_relief', 'sm_ouch', 'sm_shocked', 'sm_anxious'],
        Throwables: [
          'tw_knife_default',
          'tw_cannon_default',
          'tw_egg_default',
          'tw_flower_default',
          'tw_balloon_default',
          'tw_kudos_default',
        ],
      },
    },
    /** The emoji pack to download. */
    assetView: {
      id: 'emoji',
      versionId: '2',
      assets: [{ name: 'emoji_asset', extension: 'zip', url: `${S3_URL}app/emoji/assets.zip`, type: 4 }],
    },
  },
  contestConfirmationModal: {
    kestrinSubText: 'Join the battle now and win',
    instantTitle: 'You are going to join an Instant Match',
    /** Followed by the time. */
    instantSubText: 'We will help you find a match in less than ',
    instantMatchAvailableSubText: 'Player is waiting for you to start the game',
  },
  kestrinIntroModal: {
    header: 'VEVO KESTRIN',
    points: [
      {
        title: 'Start a challenge at your convenience',
        desc: "We'll invite players like you to join the challenge.",
      },
      { title: 'Join an existing challenge', desc: "We'll notify you when there's an active challenge!" },
    ],
  },
};

export type VevoAppConfig = typeof vevoAppConfigDefaults;

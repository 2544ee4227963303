import { S3_URL } from '../environment';

const cashAppLink = process.env.EXPO_PUBLIC_CASH_APP_LINK ?? '/get-app';

/** The dialog for something that only the cash edition ("Pro app") offers. */
const lockedFlow = (title: string) => ({
  title,
  desc: 'Use your winnings instantly on the Zave Quorvane Pro app.',
  linkDesc: '',
  linkText: 'Download now',
  showLink: false,
});

/** Default settings and texts for the remote record "vevo_app_config", which `gameSetting` reads. */
export const vevoAppConfigDefaults = {
  /** The link that reminders of tournaments contain. */
  tournamentDeeplink: process.env.EXPO_PUBLIC_TOURNAMENT_LINK ?? '',
  /** Whether the app counts extra cash when it checks that a player can pay an entry fee. */
  extraCashEnabled: false,
  /** The map on the search screen shows no players in these states, where games for money are not allowed. */
  restrictedStates: 'Assam Odisha Andhra pradesh Telangana Nagaland Sikkim',
  /** Whether players can return to the lobby while an instant contest searches for an opponent. */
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
    /** If true, each battle decides whether it has emojis. */
    emojisEnabled: false,
    /** Introduces emojis, in `emojiWalkthroughRuns` matches. The other "runs" only have an effect if they are 0. */
    ftuxConfig: {
      emojiWalkthroughRuns: 3,
      bannerWalkthroughRuns: 1,
      /** Milliseconds. */
      bannerWalkthroughVisibleTime: 3000,
      diceWalkthroughRuns: 1,
      /** The emojis that are pictured on the buttons: the one for opponents, and the player's own. */
      primaryThrowableId: 'tw_cannon_default',
      primarySelfMojiId: 'sm_happy',
      stickersEnabled: false,
      /** When to suggest a reaction of the player's own (emojis of type 1), and which one. */
      1: {
        afterTurnId: { show: true, turnId: 1, emojiId: 'sm_happy' },
        afterSelfGetsKilled: { show: true, emojiId: 'sm_cry' },
        afterSelfHome: { show: true, emojiId: 'st_yesss' },
      },
      /** When to suggest throwing something at an opponent (emojis of type 2). */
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
    /** The emoji pack to download, an archive (`AssetType` 4). */
    assetView: {
      id: 'emoji',
      versionId: '2',
      assets: [{ name: 'emoji_asset', extension: 'zip', url: `${S3_URL}app/emoji/assets.zip`, type: 4 }],
    },
  },
  // The texts about contests below only apply until a record arrives. They don't replace texts that it lacks.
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

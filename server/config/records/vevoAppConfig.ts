import { statesWithout } from '../../location/locationBlock';

/** The game's settings. They replace the app's built-in record, so they must include the texts about contests. */
export const vevoAppConfig = () => ({
  extraCashEnabled: true,
  emojis: { emojisEnabled: true },
  /** Where the map of a contest shows no opponents. */
  restrictedStates: statesWithout('casual'),
  contestConfirmationModal: {
    kestrinSubText: "Join the battle now and win.\nOnce you join, you can't cancel.",
    instantTitle: 'You are going to join an Instant Match',
    /** The app appends the time. */
    instantSubText: 'We will help you find a match in less than ',
    instantMatchAvailableSubText: 'Player is waiting for you to start the game',
  },
  kestrinIntroModal: {
    points: [
      {
        title: 'Start a challenge at your convenience',
        desc: "We'll invite players like you to join the challenge. Once you join, you can't cancel.",
      },
      { title: 'Join an existing challenge', desc: "We'll notify you when there's an active challenge!" },
    ],
  },
});

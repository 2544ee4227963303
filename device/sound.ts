import { type AudioPlayer, createAudioPlayer, setAudioModeAsync } from 'expo-audio';
import type { LoadSound, PlayOptions } from './sound.types';

let mixing: Promise<void> | undefined;

/** Lets the player's own music continue. On iOS, a sound that does not wait for this would stop it. */
function mixWithOthers(): Promise<void> {
  mixing ??= setAudioModeAsync({ interruptionMode: 'mixWithOthers' }).catch(() => {});
  return mixing;
}

export const loadSound: LoadSound = (source) => {
  /** Created on first use: each is a complete media player, and phones can only have about a dozen. */
  let player: AudioPlayer | undefined;
  let isLoaded = false;
  let volume = 1;
  /** The options of the sound that plays, or is about to. */
  let current: PlayOptions | undefined;
  const end = (finished: boolean) => {
    const ended = current;
    current = undefined;
    ended?.onEnd?.(finished);
  };
  const createPlayer = () => {
    void mixWithOthers();
    // Otherwise iOS would switch its audio off and on around each sound, which freezes the game for a moment.
    const created = createAudioPlayer(source, { keepAudioSessionActive: true });
    created.addListener('playbackStatusUpdate', (status) => {
      isLoaded ||= status.isLoaded;
      if (status.didJustFinish && !created.loop) end(true);
    });
    return created;
  };
  return {
    prepare: () => {
      if (volume > 0) player ??= createPlayer();
    },
    play: (options = {}) => {
      end(false);
      // Even a silent sound would interrupt the audio of other apps.
      if (volume === 0) return options.onEnd?.(false);
      current = options;
      player ??= createPlayer();
      const playing = player;
      playing.volume = volume;
      playing.loop = options.loop ?? false;
      // On iOS, rewinding a sound that is not loaded yet crashes the app.
      const rewound = isLoaded ? playing.seekTo(0) : undefined;
      // By then the sound may have been stopped or started again.
      Promise.all([mixWithOthers(), rewound])
        .then(() => current === options && playing.play())
        // iOS also refuses to play during a call.
        .catch(() => current === options && end(false));
    },
    stop: () => {
      if (!current) return;
      player?.pause();
      end(false);
    },
    setVolume: (newVolume) => {
      volume = newVolume;
      if (player) player.volume = newVolume;
    },
    release: () => player?.remove(),
  };
};

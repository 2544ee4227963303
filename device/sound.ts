import { type AudioPlayer, createAudioPlayer, setAudioModeAsync } from 'expo-audio';
import type { LoadSound, PlayOptions } from './sound.types';

let mixingRequest: Promise<void> | undefined;

/** Android would otherwise wake the app twice a second for each media player, even if that is silent. */
const STATUS_INTERVAL_MS = 3_600_000;

/** Lets the player's own music continue. On iOS, a sound that does not wait for this would stop it. */
function mixWithOthers(): Promise<void> {
  mixingRequest ??= setAudioModeAsync({ interruptionMode: 'mixWithOthers' }).catch(() => {});
  return mixingRequest;
}

export const loadSound: LoadSound = (source) => {
  /** Created on first use: each is a complete media player, and phones can only have about a dozen. */
  let player: AudioPlayer | undefined;
  let isLoaded = false;
  let volume = 1;
  /** The options of the call of `play` that is in progress; undefined while nothing plays. */
  let current: PlayOptions | undefined;
  /** Reports the end to the caller of `play`, who may then play the sound again. */
  const end = (how: 'finished' | 'interrupted') => {
    const ended = current;
    current = undefined;
    ended?.onEnd?.(how === 'finished');
  };
  const createPlayer = () => {
    void mixWithOthers();
    // Otherwise iOS would switch its audio off and on around each sound, which freezes the game for a moment.
    const created = createAudioPlayer(source, { keepAudioSessionActive: true, updateInterval: STATUS_INTERVAL_MS });
    created.addListener('playbackStatusUpdate', (status) => {
      isLoaded ||= status.isLoaded;
      if (status.didJustFinish && !created.loop) end('finished');
    });
    return created;
  };
  return {
    prepare: () => {
      if (volume > 0) player ??= createPlayer();
    },
    play: (options = {}) => {
      end('interrupted');
      // A silent sound needs no media player.
      if (volume === 0) return options.onEnd?.(false);
      current = options;
      player ??= createPlayer();
      const playerInUse = player;
      playerInUse.volume = volume;
      playerInUse.loop = options.loop ?? false;
      // On iOS, rewinding a sound that is not loaded yet crashes the app.
      const rewinding = isLoaded ? playerInUse.seekTo(0) : undefined;
      // Meanwhile, the sound may have been stopped or started again: `current` has then changed.
      Promise.all([mixWithOthers(), rewinding])
        .then(() => current === options && playerInUse.play())
        // Playing fails, for example, during a phone call on iOS.
        .catch(() => current === options && end('interrupted'));
    },
    stop: () => {
      if (!current) return;
      player?.pause();
      end('interrupted');
    },
    setVolume: (newVolume) => {
      volume = newVolume;
      if (player) player.volume = newVolume;
    },
    release: () => player?.remove(),
  };
};

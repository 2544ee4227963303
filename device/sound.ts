import { type AudioPlayer, createAudioPlayer, setAudioModeAsync } from 'expo-audio';
import type { LoadSound, PlayOptions } from './sound.types';

let mixing: Promise<void> | undefined;

/** The player's own music goes on. An iPhone would stop it at a sound that does not wait for this. */
function mixWithOthers(): Promise<void> {
  mixing ??= setAudioModeAsync({ interruptionMode: 'mixWithOthers' }).catch(() => {});
  return mixing;
}

export const loadSound: LoadSound = (source) => {
  /** Made at the first use: each is a whole media player, and phones have room for a dozen or so. */
  let player: AudioPlayer | undefined;
  let isLoaded = false;
  let volume = 1;
  /** What plays, or is about to. */
  let current: PlayOptions | undefined;
  const end = (finished: boolean) => {
    const ended = current;
    current = undefined;
    ended?.onEnd?.(finished);
  };
  const createPlayer = () => {
    void mixWithOthers();
    // An iPhone would otherwise switch its audio off and on around each sound, and the game would stand still for it.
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
      // Even a silent one would take the loudspeaker from other apps.
      if (volume === 0) return options.onEnd?.(false);
      current = options;
      player ??= createPlayer();
      const playing = player;
      playing.volume = volume;
      playing.loop = options.loop ?? false;
      // An iPhone can't rewind what is not loaded yet: it ends the app.
      const rewound = isLoaded ? playing.seekTo(0) : undefined;
      // By then it may have been stopped or played anew.
      Promise.all([mixWithOthers(), rewound])
        .then(() => current === options && playing.play())
        // An iPhone also refuses to play during a call.
        .catch(() => current === options && end(false));
    },
    stop: () => {
      if (!current) return;
      player?.pause();
      end(false);
    },
    setVolume: (wanted) => {
      volume = wanted;
      if (player) player.volume = wanted;
    },
    release: () => player?.remove(),
  };
};

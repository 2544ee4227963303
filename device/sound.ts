import { type AudioPlayer, createAudioPlayer, setAudioModeAsync } from 'expo-audio';
import type { LoadSound, PlayOptions } from './sound.types';

let isMixing = false;

/** The player's own music goes on. */
function mixWithOthers() {
  if (isMixing) return;
  isMixing = true;
  void setAudioModeAsync({ interruptionMode: 'mixWithOthers' }).catch(() => {});
}

export const loadSound: LoadSound = (source) => {
  /** Made at the first use: each is a whole media player, and phones have room for a dozen or so. */
  let player: AudioPlayer | undefined;
  let volume = 1;
  /** What plays, or is about to. */
  let current: PlayOptions | undefined;
  const end = (finished: boolean) => {
    const ended = current;
    current = undefined;
    ended?.onEnd?.(finished);
  };
  const createPlayer = () => {
    mixWithOthers();
    const created = createAudioPlayer(source);
    created.addListener('playbackStatusUpdate', (status) => {
      if (status.didJustFinish && !created.loop) end(true);
    });
    return created;
  };
  return {
    play: (options = {}) => {
      end(false);
      // Even a silent one would take the loudspeaker from other apps.
      if (volume === 0) return options.onEnd?.(false);
      current = options;
      player ??= createPlayer();
      const playing = player;
      playing.volume = volume;
      playing.loop = options.loop ?? false;
      // By then it may have been stopped or played anew.
      playing.seekTo(0).then(
        () => current === options && playing.play(),
        () => current === options && end(false),
      );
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

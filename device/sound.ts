import { createAudioPlayer } from 'expo-audio';
import type { LoadSound, PlayOptions } from './sound.types';

export const loadSound: LoadSound = (source) => {
  const player = createAudioPlayer(source);
  /** What plays, or is about to. */
  let current: PlayOptions | undefined;
  const end = (finished: boolean) => {
    const ended = current;
    current = undefined;
    ended?.onEnd?.(finished);
  };
  player.addListener('playbackStatusUpdate', (status) => {
    if (status.didJustFinish && !player.loop) end(true);
  });
  return {
    play: (options = {}) => {
      end(false);
      current = options;
      player.loop = options.loop ?? false;
      // By then it may have been stopped or played anew.
      player.seekTo(0).then(
        () => current === options && player.play(),
        () => current === options && end(false),
      );
    },
    stop: () => {
      player.pause();
      end(false);
    },
    setVolume: (volume) => {
      player.volume = volume;
    },
    release: () => player.remove(),
  };
};

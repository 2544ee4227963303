import { createAudioPlayer } from 'expo-audio';
import type { LoadSound, PlayOptions } from './sound.types';

export const loadSound: LoadSound = (source) => {
  const player = createAudioPlayer(source);
  let onEnd: PlayOptions['onEnd'];
  const end = (finished: boolean) => {
    const ended = onEnd;
    onEnd = undefined;
    ended?.(finished);
  };
  player.addListener('playbackStatusUpdate', (status) => {
    if (status.didJustFinish && !player.loop) end(true);
  });
  return {
    play: (options = {}) => {
      end(false);
      onEnd = options.onEnd;
      player.loop = options.loop ?? false;
      player.seekTo(0).then(
        () => player.play(),
        () => end(false),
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

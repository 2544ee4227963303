import { Asset } from 'expo-asset';
import type { LoadSound, PlayOptions } from './sound.types';

const addressOf = (source: number | string) => (typeof source === 'string' ? source : Asset.fromModule(source).uri);

export const loadSound: LoadSound = (source) => {
  const address = addressOf(source);
  const player = new Audio();
  // What is stored here is there at once when it plays; to load dozens of them ahead would hold up a match.
  player.preload = address.startsWith('blob:') ? 'none' : 'auto';
  player.src = address;
  /** What plays, or is about to. */
  let current: PlayOptions | undefined;
  const end = (finished: boolean) => {
    const ended = current;
    current = undefined;
    ended?.onEnd?.(finished);
  };
  player.addEventListener('ended', () => end(true));
  return {
    play: (options = {}) => {
      end(false);
      current = options;
      player.loop = options.loop ?? false;
      // A file that a lost connection has kept away is not asked for again by itself.
      if (player.error) player.load();
      if (player.currentTime > 0) player.currentTime = 0;
      // Refused before the first tap on the page: whoever waits for the end goes on at once.
      player.play().catch(() => current === options && end(false));
    },
    stop: () => {
      // Told to pause, the browser is busy for a while, also with a silent player.
      if (!player.paused) player.pause();
      end(false);
    },
    setVolume: (volume) => {
      player.volume = volume;
      // Safari on iOS keeps every volume at 1.
      player.muted = volume === 0;
    },
    release: () => {
      player.pause();
      player.removeAttribute('src');
    },
  };
};

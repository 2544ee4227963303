import type { GifStoriesConfig } from '@/platform';

export const gifStoriesConfig: GifStoriesConfig = {
  enable: { gameLobby: false },
  gameLobby: { tile: '', stories: [''], onClick: 'story', videoId: '' },
};

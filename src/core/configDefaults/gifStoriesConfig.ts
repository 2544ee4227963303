import type { GifStoriesConfig } from '@/platform';

/** The small animated tile in the lobby that opens pictures or a video. It is off, and the server has its contents. */
export const gifStoriesConfig: GifStoriesConfig = {
  enable: { gameLobby: false },
  gameLobby: { tile: '', stories: [''], onClick: 'story', videoId: '' },
};

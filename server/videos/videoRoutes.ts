import type { Feature } from '../Feature';
import { pageLayout } from '../pages/pageLayout';

/** Our own clips, by their ids on the video site. */
const CLIPS: Record<string, string> = {
  'wallet-en': 'Your wallet',
  'wallet-hi': 'Aapka wallet',
  'tax-en': 'TDS, in short',
  'tax-hi': 'TDS kya hai?',
  'challenge-en': 'Challenges',
  'challenge-hi': 'Challenge',
};

/** For videos that the app offers with a button of its own, instead of a preview with title and picture. */
const withoutPreview = (clip: string) => ({
  videoIds: { english: `${clip}-en`, hindi: `${clip}-hi` },
  enabled: false,
  thumbnail: '',
  title: '',
  body: '',
  tags: [],
});

const playerPage = (id: string, title: string) => `<!doctype html>
<html lang="en">
<title>${title}</title>
<style>html,body{background:#000;height:100%;margin:0}video{height:100%;width:100%}</style>
<video src="/files/videos/${id}.webm" autoplay loop playsinline muted controls controlslist="nodownload" disablepictureinpicture></video>
</html>`;

/** Stands in for the video site, and provides the settings that say which videos the app offers. */
export const videoRoutes: Feature = (world, app) => {
  world.settings.provide('videoComms_config', (origin) => ({
    languages: { english: 'English', hindi: 'हिंदी' },
    languagesOrder: ['english', 'hindi'],
    videos: {
      myWallet: {
        videoIds: { english: 'wallet-en', hindi: 'wallet-hi' },
        enabled: true,
        thumbnail: `${origin}/files/settings/tdsVideo.webp`,
        title: 'What is in your wallet?',
        body: '',
        tags: ['Deposits', 'Winnings', 'Discount Credits'],
      },
      walletTds: {
        videoIds: { english: 'tax-en', hindi: 'tax-hi' },
        enabled: true,
        thumbnail: `${origin}/files/settings/tdsVideo.webp`,
        title: 'How is TDS calculated?',
        body: '',
        tags: ['TDS', 'Net winnings', 'Certificates'],
      },
      contestIntro: withoutPreview('challenge'),
    },
  }));
  // The moving tile in the lobby, which opens a few pictures ("stories").
  world.settings.provide('gif_stories_config', (origin) => ({
    enable: { gameLobby: true },
    gameLobby: {
      tile: `${origin}/files/stories/tile.gif`,
      stories: [1, 2, 3].map((number) => `${origin}/files/stories/story-${number}.webp`),
      onClick: 'story',
      videoId: 'myWallet',
      // Only for the players of one segment, such as a test player (`testPlayers.ts`).
      visibleToAll: false,
      activeSegments: ['STORIES'],
      timings: { startDate: '01/01/2024', startTime: '00:00:00', endDate: '01/01/2100', endTime: '00:00:00' },
    },
  }));

  app.get('/videos', (_request, response) => {
    const list = Object.entries(CLIPS).map(([id, title]) => `<li><a href="/videos/embed/${id}">${title}</a></li>`);
    response.send(pageLayout('Videos', `<ul>${list.join('')}</ul>`));
  });
  app.get('/videos/embed/:id', (request, response) => {
    const title = CLIPS[request.params.id];
    if (title) response.send(playerPage(request.params.id, title));
    else response.status(404).send('This video does not exist');
  });
};

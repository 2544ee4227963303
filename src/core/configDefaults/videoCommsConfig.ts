import type { ExplainerVideo, VideoCommsConfig } from '@/platform';

/** No videos are published yet. The configuration service provides their ids once they are. */
const unpublished = (title = '', tags: string[] = [], body = ''): ExplainerVideo => ({
  videoIds: { hindi: '', english: '', kannada: '' },
  enabled: false,
  thumbnail: '',
  title,
  body,
  tags,
});

export const videoCommsConfig: VideoCommsConfig = {
  languages: { english: 'English', hindi: 'हिंदी', telugu: 'తెలుగు', tamil: 'தமிழ்', kannada: 'ಕನ್ನಡ' },
  languagesOrder: ['english', 'hindi', 'telugu', 'tamil', 'kannada'],
  videos: {
    withdrawalHelp: unpublished(),
    myWallet: unpublished('What happened to the Extra Cash & Bonus?', [
      'Deposit Credit',
      'Extra Cash',
      'Bonus Cash',
      'and more...',
    ]),
    addCashGst: unpublished(
      'What is GST?',
      ['know about GST', 'GST calculations', 'Breakdown', 'Discount Credit', 'and more...'],
      'Some body text',
    ),
    vuzuvEzeziHelpMeChoose: unpublished(),
    unlimitedFreeCashGame: unpublished(),
  },
};

import type { ExplainerVideo, VideoCommsConfig } from '@/platform';

/** A video without ids, which the app doesn't offer. The configuration service sends the ids of published videos. */
const unpublished = (title = '', tags: string[] = [], body = ''): ExplainerVideo => ({
  videoIds: { hindi: '', english: '', kannada: '' },
  enabled: false,
  thumbnail: '',
  title,
  body,
  tags,
});

/** The videos that explain parts of the app, and the languages that they exist in. */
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
      'Some body text', // a placeholder
    ),
    vuzuvEzeziHelpMeChoose: unpublished(),
    unlimitedFreeCashGame: unpublished(),
  },
};

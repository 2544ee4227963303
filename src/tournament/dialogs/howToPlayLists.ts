import { IS_FREE_APP } from '@/src/core/environment';

export type HowToPlayItem =
  /** Explains a part of a tournament's card, with a picture. Index 0 is the picture `t_1`. */
  | { type: 'IMG_ITEM'; title: string; desc: string; imgIndex: 0 | 1 | 2 | 3 | 4 }
  | { type: 'POINT' | 'DESC'; value: string };

const partsOfCard: HowToPlayItem[] = [
  {
    type: 'IMG_ITEM',
    title: 'Start time',
    desc: 'The day and the time at which the tournament will probably start.',
    imgIndex: 0,
  },
  {
    type: 'IMG_ITEM',
    title: 'Seats info',
    desc: 'How many of all seats are taken. Some tournaments have a waitlist once they are full.',
    imgIndex: 1,
  },
  {
    type: 'IMG_ITEM',
    title: 'Prize pool',
    desc: 'What all winners share. Tap the card to see what each rank gets.',
    imgIndex: 2,
  },
  { type: 'IMG_ITEM', title: 'End time', desc: 'Until then you can register.', imgIndex: 3 },
  {
    type: 'IMG_ITEM',
    title: 'Buy-in amount',
    desc: 'What you pay to join. There are several kinds of tournaments.',
    imgIndex: 4,
  },
];
const freeTournaments: HowToPlayItem = { type: 'POINT', value: 'Free tournaments cost nothing to join.' };
const paidTournaments: HowToPlayItem = {
  type: 'POINT',
  value: 'Cash and ticket tournaments are joined with cash from your wallet and discount credits.',
};
const moreInformation: HowToPlayItem = {
  type: 'DESC',
  value: 'To know more of a tournament, open its card and read its rules and terms.',
};

export const casualHowToPlayList: readonly HowToPlayItem[] = [
  ...partsOfCard,
  freeTournaments,
  paidTournaments,
  moreInformation,
];
export const freeAppCasualHowToPlayList: readonly HowToPlayItem[] = [...partsOfCard, freeTournaments, moreInformation];

export const howToPlayList = IS_FREE_APP ? freeAppCasualHowToPlayList : casualHowToPlayList;

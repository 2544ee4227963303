import type { MyGamesDropdown } from '@/platform';

/** The filter that shows all games. */
const all = { label: 'All', value: 50 };

/** The filters of the game history, for each of its tabs: rummy (1), poker (2) and casual games such as Zave (3). */
export const myGamesDropdown: MyGamesDropdown = {
  1: [all, { label: 'Points', value: 1 }, { label: 'Pool', value: 2 }, { label: 'Deals', value: 3 }],
  2: [
    all,
    { label: 'NLHE', value: 1 },
    { label: 'PLO', value: 2 },
    { label: 'PLO5', value: 3 },
    { label: 'Tournaments', value: 1000 },
  ],
  3: [all, { label: 'Battles', value: 0 }, { label: 'Tournaments', value: 1 }],
};

import type { MyGamesDropdown } from '@/platform';

const all = { label: 'All', value: 50 };

/** 1: rummy, 2: poker, 3: casual games. */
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

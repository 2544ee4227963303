const NAMES = ['Lobby', 'MyGames', 'EarnCash', 'InviteFriends', 'MyWallet'] as const;
export type HomeTabName = (typeof NAMES)[number];

/** Whether the screen is one of the tabs at the bottom of Home. */
export const isHomeTab = (name: string): name is HomeTabName => NAMES.includes(name as HomeTabName);

import { APP_TYPE } from '@/platform/core/constants';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { getConfig } from '@/platform/core/remoteConfig/getConfig';
import { isPaidPlaystoreFlavour } from '@/platform/core/utils/editions';
import { languagesJson } from '@/platform/i18n/languagesJson';

/** A kind of game, wherever this feature and its server calls name one. */
export const GAME_TAB = { RUMMY: 1, POKER: 2, CASUAL_GAME: 3, FANTASY: 4 } as const;
export type GameTab = (typeof GAME_TAB)[keyof typeof GAME_TAB];

export const GAME_TYPE = { RUMMY: 'Rummy', POKER: 'Poker', CASUAL_GAME: 'Battle', FANTASY: 'Fantasy' } as const;
export type GameType = (typeof GAME_TYPE)[keyof typeof GAME_TYPE];

const GAME_SOURCE = { RUMMY: 'Rummy', POKER: 'Poker', CASUAL: 'Battle', FANTASY: 'Fantasy' } as const;

export const STATUS_TAB = { LIVE_AND_UPCOMING: 'LIVE_AND_UPCOMING', FINISHED: 'FINISHED' } as const;
export type StatusTab = keyof typeof STATUS_TAB;

/** The word that the server's paths have for it. */
export const GAME_SPORT: Partial<Record<GameTab, string>> = { 1: 'RUMMY', 2: 'POKER', 3: 'CASUAL' };

/** What a game record carries; lists are asked for by other numbers. */
export const MY_GAMES_VARIANT = {
  RUMMY_POINTS: 1,
  RUMMY_POOL: 2,
  RUMMY_DEALS: 3,
  RUMMY_TOURNAMENT: 99,
  POKER_NLHE: 101,
  POKER_PLO: 102,
  POKER_PLO5: 103,
  POKER_TOURNAMENT: 199,
  CASUAL_BATTLE: 200,
  CASUAL_TOURNAMENT: 201,
} as const;

/** What kind of id a reported game has. */
export const HELP_GAME_ID: Record<GameTab, number> = { 1: 5, 3: 6, 4: 7, 2: 8 };
export const DEFAULT_ISSUE_CHARACTER_LIMIT = 25;

export const MATCH_DATA_COUNT_PER_RESPONSE = 10;
/** In lengths of what is seen. */
export const ON_END_REACHED_THRESHOLD = 0.2;

/** The variant number that stands for all of them. */
export const ALL_VARIANTS = 50;

export interface GameFilter {
  name: GameType;
  title: string;
  index: GameTab;
}

const RUMMY: GameFilter = { name: 'Rummy', title: 'Rummy', index: 1 };
const POKER: GameFilter = { name: 'Poker', title: 'Poker', index: 2 };
const BATTLE: GameFilter = { name: 'Battle', title: 'Zave', index: 3 };

/** The games that this edition offers, of those that are named. */
export function gameFiltersOf(names: readonly GameType[]): GameFilter[] {
  const offered = isPaidPlaystoreFlavour() ? [RUMMY, BATTLE] : [RUMMY, POKER, BATTLE];
  return names.flatMap((wanted) => offered.filter(({ name }) => name === wanted));
}

const isCasualApp = () => TorvexPlatform.getAppType() === APP_TYPE.CASUAL;

export const getDefaultGameList = (): GameType[] => [GAME_SOURCE[TorvexPlatform.getAppType() ?? 'CASUAL']];

export const getStatusTabsToShow = (): StatusTab[] =>
  isCasualApp() ? ['FINISHED'] : ['LIVE_AND_UPCOMING', 'FINISHED'];

export const statusTabs = (): { key: StatusTab; title: string }[] =>
  getStatusTabsToShow().map((key) => ({
    key,
    title: languagesJson.getValue('mymatches', key === 'FINISHED' ? 'finished' : 'liveAndUpcoming'),
  }));

/** True: variants are tabs; false: they drop down. */
export const showTabsForVariants = isCasualApp;

export interface VariantItem {
  label: string;
  value: number;
}

/** The variants of each game, by its number. As tabs they do without "All". */
export function getDropDownItems(): Record<string, VariantItem[] | undefined> {
  const lists = Object.entries(getConfig('mygames_dropdown') ?? {}).map(([game, list]) => {
    const items = (Array.isArray(list) ? list : []).filter(
      (item): item is VariantItem => typeof item?.label === 'string' && typeof item.value === 'number',
    );
    return [game, showTabsForVariants() ? items.filter(({ label }) => label !== 'All') : items];
  });
  return Object.fromEntries(lists);
}
